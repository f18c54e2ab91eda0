const DAY = 86_400_000

/** A day as the mall reads it here: "2026-03-5". */
function dayText(now: number, daysAgo: number) {
  const day = new Date(now - daysAgo * DAY)
  return `${day.getFullYear()}-${String(day.getMonth() + 1).padStart(2, '0')}-${day.getDate()}`
}

/** Periods, by how many days ago they began and ended. */
const days = { 今日: [0, 0], 昨日: [1, 1], '7日': [7, 0], '30日': [30, 0] } as const
export type Period = keyof typeof days

export const chattime = Object.keys(days) as Period[]
export const saletime = ['汇总', ...chattime] as const

/** The dates of a period as they are now; "汇总" has no first one. */
export function rangeOf(period: Period | '汇总', now = Date.now()) {
  if (period === '汇总') return { date_start: '', date_end: dayText(now, 0) }
  const [from, to] = days[period]
  return { date_start: dayText(now, from), date_end: dayText(now, to) }
}
