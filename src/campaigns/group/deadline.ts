import type { TimeParts } from '@/shell/api/records/groups'
import { countdown, twoDigits } from '@/shell/texts/countdown'
import { listOf } from '@/shell/utils'

/** A moment of the phone's own time, in seconds; 0 for none. */
export function momentOf(parts?: TimeParts) {
  const [year, month = 1, day, hours, minutes, seconds] = listOf(parts)
  return year ? new Date(year, month - 1, day, hours, minutes, seconds).getTime() / 1000 : 0
}

/** Days, hours, minutes and seconds, each in two digits at least and followed by its unit. */
export const withUnits = (units: [string, string, string, string]) => (left: number) => {
  const { d, h, m, s } = countdown(left)
  return [twoDigits(Number(d)), h, m, s].map((part, at) => part + units[at]).join('')
}
