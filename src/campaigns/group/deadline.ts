import type { TimeParts } from '@/shell/api/records/groups'
import { countdown, seconds, twoDigits } from '@/shell/countdown'

/** How many seconds are left until a moment of the phone's own time. */
export function secondsUntil([year = 0, month = 1, day, hours, minutes, secs]: TimeParts) {
  const end = new Date(year, month - 1, day, hours, minutes, secs).getTime() / 1000
  return Math.max(0, end - seconds())
}

/** Days, hours, minutes and seconds, each in two digits at least and followed by its unit. */
export const withUnits = (units: [string, string, string, string]) => (left: number) => {
  const { d, h, m, s } = countdown(left)
  return [twoDigits(Number(d)), h, m, s].map((part, at) => part + units[at]).join('')
}
