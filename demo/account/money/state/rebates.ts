import type { State } from '../../../mall/state'
import type { Order } from '../../../mall/state/orders'

/** A tenth of what was paid comes back as coupons, five thousandths of it each day. */
export const RATE = 5

const DAY = 86_400_000

/** The orders that earn a member coupons. */
export const earningOrders = ({ orders }: State, member_id: number) =>
  orders.filter((order) => order.member_id === member_id && !order.kind && order.confirmed_at)

export const rebateOf = ({ pay_price }: Order) => Math.round(pay_price / 10)

/** What has been released of an order's rebate by then. */
export function releasedBy(order: Order, time: number) {
  const days = Math.max(0, Math.floor((time - order.confirmed_at!) / DAY))
  return Math.min(rebateOf(order), Math.floor((rebateOf(order) * days * RATE) / 1000))
}
