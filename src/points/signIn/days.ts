import { twoDigits } from '@/shell/texts/countdown'

/** Days travel as "2026/3/5"; the calendar has them as "2026-03-05". One that is written otherwise is no day. */
export function calendarDay(sent: string) {
  const [, year, month, day] = /^(\d{4})\/([1-9]\d?)\/([1-9]\d?)$/.exec(sent) ?? []
  return year ? `${year}-${twoDigits(Number(month))}-${twoDigits(Number(day))}` : ''
}
export const sentDay = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/')
