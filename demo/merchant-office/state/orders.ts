import { atLeastOneCent, cents, yuan } from '../../../src/shell/texts/money'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { isOpen, type Order } from '../../mall/state/orders'

/** What merchants do with their orders by hand. */

/** Paid, or to be paid when it arrives. */
export const isAccepted = (order: Order) => !order.is_cancel && !isOpen(order)

/** Somebody of the city who comes for an order; the merchant's own people need no name. */
const riders: Record<number, Omit<NonNullable<Order['courier']>, 'distance'>> = {
  2: { service: 1, rider: '陈师傅', mobile: '13900000021' },
  3: { service: 2, rider: '李师傅', mobile: '13900000022' },
}

interface HandSent {
  parcel?: Order['parcel']
  /** For the buyer. */
  words?: string
  /** How a list sends what still waits, by number: 0 without logistics, 2 Dada, 3 UU, 4 the merchant's own people. */
  service?: number
}

/** Sends an order, or mends what was said about its parcel. */
export function sendByHand(state: State, order: Order, { parcel, words, service }: HandSent) {
  if (order.is_cancel) throw new Refusal('订单已取消')
  if (!isAccepted(order)) throw new Refusal('买家还没有付款')
  if (order.group && order.group.status !== 3) throw new Refusal('还没有成团，暂时不能发货')
  if (order.is_confirm) throw new Refusal('买家已确认收货')
  if (order.apply_delete) throw new Refusal('买家申请了退款，请先处理')
  if (order.is_send && service !== undefined) throw new Refusal('订单已发货')
  const rider = service && riders[service]
  if (rider) order.courier = { ...rider, distance: 2300 }
  order.is_send = 1
  order.sent_at ??= state.now()
  order.parcel = parcel
  if (words !== undefined) order.words = words
}

/** The most that can come off: something is always left to pay. */
export const largestDiscount = ({ pay_price }: Order) => pay_price - 1

export function changePrice(order: Order, type: string, typed: string) {
  const amount = cents(typed)
  if (!isOpen(order)) throw new Refusal('订单已付款或已取消，不能改价')
  if (amount <= 0) throw new Refusal('请输入金额')
  if (type === 'sub' && amount > largestDiscount(order))
    throw new Refusal(`最多可优惠${yuan(largestDiscount(order))}元`)
  const off = (order.price_change?.amount ?? 0) + (type === 'sub' ? amount : -amount)
  order.pay_price = atLeastOneCent(order.pay_price + (type === 'sub' ? -amount : amount))
  order.price_change = off ? { reason: off > 0 ? '商家优惠' : '商家加价', amount: off } : undefined
}
