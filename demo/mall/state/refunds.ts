import type { State } from '.'
import { loseFrom } from '../../distribution/state/earnings'
import { loseReward } from '../../live/state/rewards'
import { later, merchantDoes } from './later'
import { endReturned, giveMoney, isReturned, type Order, type OrderedGoods } from './orders'

/** A request for after-sale, for one line of an order. Amounts are in cents, times in ms, flags 0 or 1. */
export interface Refund {
  id: number
  order: Order
  line: OrderedGoods
  asked_at: number
  /** 1 return and refund, 2 exchange. */
  type: number
  /** 0 open, 1 refunded, 2 exchange agreed, 3 refused. */
  status: number
  is_agree: number
  is_user_send: number
  price: number
  desc: string
  pics: string[]
  express: string
  express_no: string
}

export const carriers = ['速达快递', '飞云物流', '白鸽快运', '同城邮政']

const DECIDES_AFTER = 8

/** A line's part of what was paid for the goods. */
export function refundPrice(order: Order, line: OrderedGoods) {
  const goods = order.pay_price - order.express_price - order.extra_price
  return Math.max(0, Math.round((goods * line.price) / (order.goods_price || 1)))
}

type Request = Pick<Refund, 'type' | 'desc' | 'pics'>

export function askRefund(state: State, order: Order, line: OrderedGoods, request: Request): Refund {
  const refund: Refund = {
    ...request,
    id: state.newId(),
    order,
    line,
    asked_at: state.now(),
    status: 0,
    is_agree: 0,
    is_user_send: 0,
    price: refundPrice(order, line),
    express: '',
    express_no: '',
  }
  state.refunds.push(refund)
  merchantDoes(state, order.mch_id, DECIDES_AFTER, () => decideRefund(refund, true))
  return refund
}

/** The merchant takes the goods back, or doesn't. */
export function decideRefund(refund: Refund, agreed: boolean) {
  if (refund.status || refund.is_agree) return
  if (!agreed) refund.status = 3
  else {
    refund.is_agree = 1
    if (refund.type === 2) refund.status = 2
  }
}

export function sendBack(state: State, refund: Refund, parcel: Pick<Refund, 'express' | 'express_no'>) {
  Object.assign(refund, parcel, { is_user_send: 1 })
  if (refund.type === 1) later(state, DECIDES_AFTER, () => receiveReturn(state, refund))
}

/** The goods are back with the merchant: the buyer gets the money, once. */
export function receiveReturn(state: State, refund: Refund) {
  if (refund.status || !refund.is_user_send) return
  refund.status = 1
  giveMoney(state, refund.order, refund.price)
  loseFrom(state, refund)
  loseReward(state, refund)
  if (refund.order.lines.every((line) => isReturned(state, line))) endReturned(state, refund.order)
}
