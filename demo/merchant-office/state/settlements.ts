import type { State } from '../../mall/state'
import type { Order } from '../../mall/state/orders'

/** What the mall keeps of each payment to a merchant, in percent; the reviewer of the application typed it. */
export function transferRate({ members, applications }: State, mch_id: number) {
  const keeper = members.find(({ keeps_mch }) => keeps_mch === mch_id)
  const application = applications.find(({ member_id }) => member_id === keeper?.id)
  return Math.min(100, Math.max(0, Number(application?.transfer_rate) || 0))
}
export const afterFee = (state: State, mch_id: number, amount: number) =>
  amount - Math.round((amount * transferRate(state, mch_id)) / 100)

/** What an order brings its merchant: what was paid and not given back, less the mall's share. */
export function merchantsPart(state: State, order: Order) {
  const returned = state.refunds.filter((refund) => refund.order === order && refund.status === 1)
  return afterFee(state, order.mch_id, order.pay_price - returned.reduce((sum, { price }) => sum + price, 0))
}

/** The orders of a merchant that bring money: those that buyers have received, or those they are still waiting for. */
export const ordersToSettle = ({ orders }: State, mch_id: number, received: boolean) =>
  orders
    .filter((order) => order.mch_id === mch_id && order.is_pay && !order.is_cancel)
    .filter((order) => !!order.is_confirm === received)
    .sort((a, b) => (b.confirmed_at ?? b.paid_at) - (a.confirmed_at ?? a.paid_at))
