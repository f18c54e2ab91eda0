import type { State } from '.'
import type { CustomForm } from '../../../src/shell/api/records/checkout'
import type { OrderAttr } from '../../../src/shell/api/records/orders'
import { takeCards } from '../../account/money/state/cards'
import { Refusal } from '../answer'
import { timeText } from './chinaTime'
import { combinationOf } from './goods'
import { balanceOf, move } from './ledger'
import { orderPaid, type OrderLife } from './orderLife'

/** One goods of an order. Amounts are in cents and of the whole line. */
export interface OrderedGoods {
  id: number
  /** 0 where nothing is handed over, as for an amount paid at a counter. */
  goods_id: number
  attr_ids: number[]
  name: string
  pic: string
  attr_list: OrderAttr[]
  num: number
  price: number
  /** Before the member's price; the same as `price` without one. */
  original_price: number
  /** Points that the buyer earns with it. */
  give: number
  /** The cart line that it was. */
  cart_id?: number
  /** The bargain that it was bought from. */
  bargain_order_id?: number
}

/** An order as the mall keeps it: one merchant, one parcel. Amounts are in cents, times in ms, flags 0 or 1. */
export interface Order extends OrderLife {
  id: number
  order_no: string
  /** The orders of one submission share a number; they are paid together at first. */
  submission: number
  member_id: number
  store_id: number
  /** 0 for the mall's own goods. */
  mch_id: number
  /** 6: an amount paid at a shop's counter. */
  type: number
  lines: OrderedGoods[]

  /** What the goods cost after member prices, and what came off and on until `pay_price`. */
  goods_price: number
  coupon_price: number
  points_price: number
  /** The member's discount on the whole order, in tenths; 10 is none. */
  discount: number
  express_price: number
  extra_price: number
  pay_price: number
  /** The owned coupon and the points that were spent. */
  user_coupon_id: number
  points: number

  delivery: 'express' | 'shop' | 'waimai'
  /** Who gets the goods, or collects them. */
  name: string
  mobile: string
  /** Empty for what is collected. */
  address: string
  shop_id: number
  content: string
  form: CustomForm | null
  live_room: number

  /** The code of the way of paying, -1 before one was used. */
  payment: number
  is_pay: number
  is_send: number
  is_confirm: number
  is_comment: number
  is_cancel: number
  /** The buyer asked to cancel. */
  apply_delete: number
  added_at: number
  paid_at: number
}

/** What a checkout settles. An order has nothing of what is left out here. */
export type OrderDraft = Pick<
  Order,
  'member_id' | 'store_id' | 'mch_id' | 'lines' | 'goods_price' | 'pay_price' | 'delivery' | 'name' | 'mobile'
> &
  Partial<Order>

const stockOf = ({ goods: wares, booking }: State, { goods_id, attr_ids }: OrderedGoods) => {
  const goods = [...wares, ...booking.offers].find(({ id }) => id === goods_id)
  return goods && combinationOf(goods, attr_ids)
}

function takeStock(state: State, lines: OrderedGoods[]) {
  const taken: [{ num: number }, number][] = []
  for (const line of lines) {
    const stock = stockOf(state, line)
    if (!stock) continue
    if (stock.num < line.num) {
      taken.forEach(([from, num]) => (from.num += num))
      throw new Refusal(`${line.name} 库存不足`)
    }
    stock.num -= line.num
    taken.push([stock, line.num])
  }
}

/** An order as it begins: neither paid nor anything else. */
export function newOrder(state: State, draft: OrderDraft, submission: number): Order {
  const { id = state.newId(), added_at = state.now() } = draft
  return {
    id,
    order_no: `${timeText(added_at).replace(/\D/g, '')}${id}`,
    submission,
    type: 0,
    coupon_price: 0,
    points_price: 0,
    discount: 10,
    express_price: 0,
    extra_price: 0,
    user_coupon_id: 0,
    points: 0,
    address: '',
    shop_id: 0,
    content: '',
    form: null,
    live_room: 0,
    payment: -1,
    is_pay: 0,
    is_send: 0,
    is_confirm: 0,
    is_comment: 0,
    is_cancel: 0,
    apply_delete: 0,
    added_at,
    paid_at: 0,
    ...draft,
  }
}

/** Makes the orders of one submission and takes stock, cart lines, coupons and points for them: all of it, or nothing. */
export function makeOrders(state: State, drafts: OrderDraft[]): Order[] {
  const coupons = drafts.flatMap(({ user_coupon_id }) => user_coupon_id || [])
  if (new Set(coupons).size < coupons.length) throw new Refusal('一张优惠券只能使用一次')
  const lines = drafts.flatMap((draft) => draft.lines)
  const bargains = lines.flatMap(({ bargain_order_id }) => bargain_order_id ?? [])
  if (new Set(bargains).size < bargains.length) throw new Refusal('一个砍价只能购买一次')
  const owned = coupons.map((wanted) => state.ownedCoupons.find(({ id, used }) => id === wanted && !used))
  if (owned.includes(undefined)) throw new Refusal('优惠券已失效')
  const points = drafts.reduce((sum, draft) => sum + (draft.points ?? 0), 0)
  const owner = drafts[0]!.member_id
  if (points > balanceOf(state, 'integral', owner)) throw new Refusal('积分不足')
  takeStock(state, lines)

  const cart_ids = lines.flatMap(({ cart_id }) => cart_id ?? [])
  for (const cart of ['cart', 'offlineCart'] as const)
    state[cart] = state[cart].filter(({ id }) => !cart_ids.includes(id))
  owned.forEach((coupon) => (coupon!.used = true))
  move(state, { purse: 'integral', owner, amount: -points, kind: 'order', text: '购物抵扣' })
  const submission = state.newId()
  const orders = drafts.map((draft) => newOrder(state, draft, submission))
  state.orders.push(...orders)
  return orders
}

export const amountOf = (orders: Order[]) => orders.reduce((sum, { pay_price }) => sum + pay_price, 0)

/** A word finds orders by number, goods and buyer. */
export const isMeantBy = (word: string) => (order: Order) =>
  [order.order_no, order.name, order.mobile, ...order.lines.map(({ name }) => name)].some((text) =>
    text.includes(word.trim()),
  )

/** Open: neither paid, nor accepted for cash on delivery, nor cancelled. */
export const isOpen = (order: Order) => !order.is_pay && order.payment !== 2 && !order.is_cancel

/** Takes the money once, however often it is called. Cash on delivery (2) takes none yet. */
export function payOrders(state: State, orders: Order[], payment: number) {
  const open = orders.filter(isOpen)
  if (payment === 3 && open.length) {
    const owner = open[0]!.member_id
    move(state, { purse: 'money', owner, amount: -amountOf(open), kind: 'order', text: '购物消费' })
  }
  for (const order of open) {
    order.payment = payment
    if (payment !== 2) {
      order.is_pay = 1
      order.paid_at = state.now()
    }
    orderPaid(state, order)
  }
}

/** Gives money back the way it came; what was paid through the phone doesn't touch the balance. */
export function giveMoney(state: State, order: Order, amount: number) {
  if (!order.is_pay || order.payment !== 3) return
  move(state, { purse: 'money', owner: order.member_id, amount, kind: 'refund', text: '订单退款' })
}

/** Everything that the order took goes back, but for the money. */
function giveBack(state: State, order: Order, text: string) {
  for (const line of order.lines) {
    const stock = stockOf(state, line)
    if (stock) stock.num += line.num
  }
  const coupon = state.ownedCoupons.find(({ id }) => id === order.user_coupon_id)
  if (coupon) coupon.used = false
  const { member_id: owner, points: amount } = order
  move(state, { purse: 'integral', owner, amount, kind: 'refund', text })
  takeCards(state, order)
  order.is_cancel = 1
}

export function cancelOrder(state: State, order: Order) {
  if (order.is_cancel) return
  giveBack(state, order, '取消订单退回')
  giveMoney(state, order, order.pay_price)
}

/** The goods came back, and the buyer has the money for them. */
export const isReturned = ({ refunds }: State, line: OrderedGoods) =>
  refunds.some((refund) => refund.line === line && refund.status === 1)

/** Once all of an order has come back, nothing is left to do with it. */
export function endReturned(state: State, order: Order) {
  giveBack(state, order, '订单退款')
  order.is_confirm = 1
  order.is_comment = 1
}
