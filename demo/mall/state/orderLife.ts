import type { State } from '.'
import type { BookField } from '../../../src/shell/api/book'
import { giveCards } from '../../account/money/state/cards'
import { raiseBySpending } from '../../account/money/state/levels'
import { takeSeat, type GroupPlace } from '../../campaigns/group/state/groups'
import { earnFrom, type Earner } from '../../distribution/state/earnings'
import { expectReward } from '../../live/state/rewards'
import { incomeOf, waitsForCourier } from '../../work/state/deliveries'
import { merchantDoes } from './later'
import { move } from './ledger'
import { cancelOrder, type Order } from './orders'

/** What an order can have beside what its checkout settled. Amounts are in cents, times in ms. */
export interface OrderLife {
  /** Missing for ordinary orders: group buying, flash sale, bought with points, support for a project, a booking. */
  kind?: 'PINTUAN' | 'MIAOSHA' | 'IN' | 'CF' | 'BOOK'
  sent_at?: number
  confirmed_at?: number
  parcel?: { express: string; express_no: string }
  /** Brought by a rider of one of the city's two services, or by a courier of the mall's own, who is a member. */
  courier?: {
    service: 1 | 2
    rider: string
    mobile: string
    distance: number
    member_id?: number
    grabbed_at?: number
  }
  /** The clerk who handed it out, or marked it as used. */
  clerk_id?: number
  /** The distributors who earned with it. */
  earners?: Earner[]
  /** What the merchant took off the price, below 0 what was added, and says about the order. */
  price_change?: { reason: string; amount: number }
  words?: string
  /** Pieces that were paid for with a goods card. */
  goods_cards?: number
  /** The discount of a group's leader. */
  colonel?: number
  group?: GroupPlace
  /** What the buyer told with a booking. */
  booked?: BookField[]
  /** When the money for a booking was asked back. */
  asked_at?: number
  /** Lists bring the pick-up code along. */
  code_ready?: boolean
}

const SENDS_AFTER = 20
const DECIDES_AFTER = 8

const riders = ['陈师傅', '李师傅', '王师傅']

/** Hands the goods to a carrier, or to one of the city's riders. */
export function sendOrder(state: State, order: Order) {
  if (order.is_send || order.is_cancel || order.apply_delete) return
  order.is_send = 1
  order.sent_at = state.now()
  if (order.delivery === 'waimai') {
    const rider = riders[order.id % riders.length]!
    order.courier ??= { service: order.id % 2 ? 1 : 2, rider, mobile: '13900000021', distance: 1860 }
  } else if (order.delivery === 'express') {
    order.parcel ??= { express: '速达快递', express_no: `SD${order.order_no.slice(-12)}` }
  }
}

/** The buyer has the goods; what is paid on delivery is paid now, and all who had a part in it earn. */
export function receiveOrder(state: State, order: Order) {
  if (order.is_confirm) return
  order.is_send = 1
  order.is_confirm = 1
  order.confirmed_at = state.now()
  if (!order.is_pay) {
    order.is_pay = 1
    order.paid_at = state.now()
  }
  const owner = order.courier?.member_id
  if (owner)
    move(state, { purse: 'money', owner, amount: incomeOf(order), kind: 'delivery', text: '配送收入' })
  earnFrom(state, order)
  expectReward(state, order)
  giveCards(state, order)
  raiseBySpending(state, order.member_id)
}

/** The merchant packs what isn't collected, and sends it in a while; what a courier is to bring waits for one. */
export function packOrder(state: State, order: Order) {
  // Whoever collects a flash sale, or what a project has made, is told once the goods are ready.
  if (order.delivery === 'shop' && order.kind !== 'MIAOSHA' && order.kind !== 'CF') return
  merchantDoes(state, order.mch_id, SENDS_AFTER, () =>
    waitsForCourier(state, order) ? packOrder(state, order) : sendOrder(state, order),
  )
}

/** What follows a payment: a seat in a group, goods handed over at the counter, or a parcel. */
export function orderPaid(state: State, order: Order) {
  giveCards(state, order)
  if (order.group) takeSeat(state, order)
  else if (order.type === 6) receiveOrder(state, order)
  // What a project promises is made once it has succeeded.
  else if (order.kind !== 'CF') packOrder(state, order)
}

export function askToCancel(state: State, order: Order) {
  order.apply_delete = 1
  merchantDoes(state, order.mch_id, DECIDES_AFTER, () => decideCancellation(state, order, true))
}
export function decideCancellation(state: State, order: Order, agreed: boolean) {
  if (!order.apply_delete || order.is_cancel) return
  if (agreed) cancelOrder(state, order)
  else order.apply_delete = 0
}
