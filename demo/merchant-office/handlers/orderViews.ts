/*
 * Turns orders and refund requests from the mall's state into the rows and details that merchants
 * see. `lineOf`, `flagsOf` and `standOf` each prepare one part, and the exported functions combine
 * them by spreading, where a later field replaces an earlier one of the same name. Refund requests
 * and returned bookings are brought into the same row shape, so `refundDetailOf` can extend either
 * of them. Nothing here changes the state.
 */
import type {
  MchGoodsLine,
  MchOrderDetail,
  MchOrderRow,
  MchRefundDetail,
  MchRefundRow,
  SendInfo,
} from '../../../src/shell/api/mch/order'
import { yuan } from '../../../src/shell/texts/money'
import { shopOf } from '../../mall/handlers/orderDetails'
import { logisticsOf, statusText } from '../../mall/handlers/orderViews'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { isOpen, type Order, type OrderedGoods } from '../../mall/state/orders'
import { carriers, type Refund } from '../../mall/state/refunds'
import { isAccepted, largestDiscount } from '../state/orders'

/** Orders and requests as merchants are told of them. */

const lineOf = (line: OrderedGoods): MchGoodsLine => ({
  cover_pic: line.pic,
  name: line.name,
  attr: line.attr_list,
  num: line.num,
  total_price: yuan(line.price),
})

/**
 * Flags go out as 0 or 1. An order that the merchant has accepted counts as paid here, even if no
 * payment has been entered.
 */
const flagsOf = (order: Order) => ({
  is_pay: Number(!!order.is_pay || isAccepted(order)),
  is_send: order.is_send,
  is_cancel: order.is_cancel,
  is_delete: 0,
  apply_delete: order.apply_delete,
})

/** Flash sales and bookings are about one goods, which stands on the row itself. */
export function rowOf(order: Order): MchOrderRow {
  // What all kinds of orders share; the returns below differ in where the goods and the amount
  // stand.
  const head = {
    ...flagsOf(order),
    id: order.id,
    order_no: order.order_no,
    addtime: timeText(order.added_at),
    content: order.content,
  }
  const pay_price = yuan(order.pay_price)
  const goods_list = order.lines.map(lineOf)
  // The spread line brings its own `total_price`, the price of the goods, and `pay_price` stands
  // beside it.
  if (order.kind === 'MIAOSHA') return { ...head, ...goods_list[0], pay_price }
  // Here the paid amount goes by the name `total_price`, so it has to come after the spread line,
  // whose own `total_price` it replaces.
  if (order.kind === 'BOOK') return { ...head, ...goods_list[0], total_price: pay_price }
  if (order.kind === 'PINTUAN') return { ...head, goods_list, pay_price }
  // Every other kind of order ends here, with its list of goods and two flags for the way of
  // delivery.
  return {
    ...head,
    goods_list,
    total_price: pay_price,
    is_dada: Number(order.delivery === 'waimai'),
    is_offline: Number(order.delivery === 'shop'),
  }
}

const ways: Record<Order['delivery'], string> = { express: '快递配送', shop: '到店自提', waimai: '同城配送' }
/** How far an order has come, and how it gets to its buyer. Whoever has booked comes to use it. */
function standOf(order: Order) {
  // A booking shares the status "待自提" with orders to be picked up, but the buyer comes to use it,
  // so that one status is reworded. Its way of delivery is not looked up at all.
  const isBooked = order.kind === 'BOOK'
  const status_text = statusText(order)
  return {
    status_text: isBooked && status_text === '待自提' ? '待使用' : status_text,
    express_type: isBooked ? '到店使用' : ways[order.delivery],
  }
}

/**
 * A discount can be given just as long as the order is open; afterwards the largest one is 0.
 * Whether there is a parcel decides the express fields together: without one they are 0, empty
 * texts and null.
 */
export const detailOf = (state: State, order: Order): { order: MchOrderDetail } => ({
  order: {
    ...flagsOf(order),
    ...standOf(order),
    id: order.id,
    order_no: order.order_no,
    addtime: timeText(order.added_at),
    goods_list: order.lines.map(lineOf),
    express_price: yuan(order.express_price),
    pay_price: yuan(order.pay_price),
    max_sub_price: isOpen(order) ? yuan(largestDiscount(order)) : 0,
    name: order.name,
    mobile: order.mobile,
    address: order.address,
    is_confirm: order.is_confirm,
    is_express: Number(!!order.parcel),
    express_no: order.parcel?.express_no ?? '',
    express: order.parcel?.express ?? '',
    express_data: order.parcel ? { code: 0, data: { list: logisticsOf(state, order).list! } } : null,
    is_offline: Number(order.delivery === 'shop'),
    shop: shopOf(state, order),
  },
})

/**
 * Filled in from the parcel if one was sent before, so the merchant can correct it; otherwise the
 * fields start empty.
 */
export const sendInfoOf = ({ id, parcel, words }: Order): { order: SendInfo } => ({
  order: {
    id,
    express: parcel?.express ?? '',
    express_no: parcel?.express_no ?? '',
    words: words ?? '',
    express_list: carriers.map((name) => ({ name })),
  },
})

/** For the merchant a request is settled with the answer, whatever the buyer still has to send. */
const refundStatus = ({ status, is_agree, type }: Refund) => status || (is_agree && type === 1 ? 1 : 0)

/**
 * The status goes through `refundStatus`: a status other than 0 stays as it is. At 0, an agreed
 * return of type 1 already reads 1, while an agreed exchange still reads 0.
 */
export const refundRowOf = (refund: Refund): MchRefundRow => ({
  ...lineOf(refund.line),
  is_after_sale: 1,
  id: refund.id,
  order_no: refund.order.order_no,
  type: refund.type,
  refund_type: refund.type === 1 ? '退货退款' : '换货',
  refund_price: yuan(refund.price),
  order_refund_time: timeText(refund.asked_at),
  is_pay: refund.order.is_pay,
  status: refundStatus(refund),
})

/** Whoever gives a booking back wants the money; the request is one with the booking. */
export function bookingRefundOf(order: Order, is_refund: number): MchRefundRow {
  // A booking is about one goods, so the first line is enough. Its name is moved to `goods_name`,
  // and `name` is left out of the row.
  const { name: goods_name, ...line } = lineOf(order.lines[0]!)
  // The id is that of the order, unlike in `refundRowOf`, where it is that of the request. Without
  // a time of asking, the time of the order is shown. How far the request has come is passed in by
  // the caller as `is_refund`.
  return {
    ...line,
    goods_name,
    is_after_sale: 1,
    id: order.id,
    order_no: order.order_no,
    type: 1,
    refund_type: '退款',
    refund_price: yuan(order.pay_price),
    order_refund_time: timeText(order.asked_at ?? order.added_at),
    is_pay: order.is_pay,
    is_refund,
  }
}

/** The details name the request no more: whoever asks for them knows it. */
export const refundDetailOf = (
  order: Order,
  { id, ...row }: MchRefundRow,
  refund?: Refund,
): MchRefundDetail => ({
  ...row,
  ...standOf(order),
  addtime: timeText(order.added_at),
  pay_price: yuan(order.pay_price),
  order_refund_no: refund && `T${order.order_no}${refund.id}`,
  consignee: order.name,
  address: order.address,
  desc: refund?.desc,
  pic_list: refund?.pics,
})
