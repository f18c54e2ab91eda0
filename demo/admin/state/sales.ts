import type { Measure, SalesPoint } from '../../../src/shell/api/admin/dashboard'
import { timeParts, timeText } from '../../mall/state/chinaTime'
import type { Order } from '../../mall/state/orders'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** When a day begins in China; it may be written as "2026-03-5". */
function beginning(date: string) {
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number)
  return Date.UTC(year, month - 1, day) - 8 * HOUR
}

/** From the first day to the end of the last; without a first day, from the beginning of all. */
export const periodOf = ({ date_start, date_end }: { date_start?: string; date_end: string }) => ({
  from: date_start ? beginning(date_start) : 0,
  until: beginning(date_end) + DAY,
})
type Period = ReturnType<typeof periodOf>

export const isWithin = (time: number, { from, until }: Period) => time >= from && time < until
export const paidWithin = (orders: Order[], period: Period) =>
  orders.filter((order) => order.is_pay && !order.is_cancel && isWithin(order.paid_at, period))

export const sumsOf = (orders: Order[]): Record<Measure, number> => ({
  total_pay_price: orders.reduce((sum, { pay_price }) => sum + pay_price, 0) / 100,
  order_num: orders.length,
  user_num: new Set(orders.map(({ member_id }) => member_id)).size,
  goods_num: orders.flatMap(({ lines }) => lines).reduce((sum, { num }) => sum + num, 0),
})

/** A day by the hour, as far as it has come; several by the day. */
export function salesPoints(orders: Order[], { from, until }: Period, now: number): SalesPoint[] {
  const isDay = until - from === DAY
  const step = isDay ? HOUR : DAY
  const points: SalesPoint[] = []
  for (let time = from; time < Math.min(until, now); time += step)
    points.push({
      time: isDay ? String(timeParts(time)[3]) : timeText(time).slice(0, 10),
      ...sumsOf(paidWithin(orders, { from: time, until: time + step })),
    })
  return points
}
