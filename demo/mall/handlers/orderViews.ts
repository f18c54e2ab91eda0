/*
 * Turns the state's orders and refunds into the records that the app shows: list rows, refund
 * rows, refund details and parcel tracking. Stage and status text are worked out from the order's
 * flags on each call, so there is no stored status to keep in step. `rowOf` builds on
 * `statusText`, `lineOf`, `mchOf` and `refundsOf`; the two refund views share `stateOf` and
 * `lineOf`. The functions take the state as an argument and change neither it nor the order.
 */
import type {
  Logistics,
  OrderLine,
  OrderRow,
  RefundDetail,
  RefundRow,
} from '../../../src/shell/api/records/orders'
import { yuan } from '../../../src/shell/texts/money'
import { drawnAddress, qrCode } from '../qrcode'
import type { State } from '../state'
import { timeText } from '../state/chinaTime'
import { isOpen, type Order, type OrderedGoods } from '../state/orders'
import { carriers, type Refund } from '../state/refunds'

/** Orders, after-sale requests and parcels as the app is told of them. */

/** 0 to be paid, 1 to be sent, 2 on its way, 3 received, perhaps sent back since; none once cancelled. */
export function stageOf(order: Order) {
  // The order of these tests matters, since several flags can be set at once. A received order
  // that is cancelled later stays at 3, while one cancelled before receipt has no stage, even if
  // it was sent.
  if (order.is_confirm) return 3
  if (order.is_cancel) return undefined
  if (order.is_send) return 2
  return isOpen(order) ? 0 : 1
}

export function statusText(order: Order) {
  const stage = stageOf(order)
  if (stage === undefined) return '已取消'
  // Only an order that is both received and cancelled gets here, because any other cancelled order
  // has no stage and has returned above.
  if (order.is_cancel) return '已退款'
  if (stage === 1 && order.delivery === 'shop') return '待自提'
  return ['待付款', '待发货', '待收货', '已完成'][stage]!
}

/** The code of an order that is collected: an address that a clerk's phone opens. */
export const codeOf = ({ origin }: State, { kind, order_no }: Order) =>
  drawnAddress(
    qrCode(
      kind === 'IN'
        ? `${origin}/#/stores/points-order?scene=${order_no}`
        : `${origin}/#/stores/clerk-orders?status=3&order_no=${order_no}`,
    ),
  )

/**
 * A line holds the price of all its pieces, so it is divided by `num`: a line of 3 priced 1500 is
 * shown as `yuan(500)`.
 */
export const lineOf = (line: OrderedGoods): OrderLine => ({
  goods_id: line.goods_id,
  name: line.name,
  goods_pic: line.pic,
  attr_list: line.attr_list,
  num: line.num,
  price: yuan(line.price / line.num),
})

/**
 * Compares the order objects themselves, not their ids, so it must be given the order from the
 * state; a copy would find no refunds.
 */
export const refundsOf = ({ refunds }: State, order: Order) =>
  refunds.filter((refund) => refund.order === order)

/**
 * Gives null when no merchant has the order's `mch_id`.
 */
export function mchOf({ merchants }: State, { mch_id }: Order) {
  const merchant = merchants.find(({ id }) => id === mch_id)
  return merchant ? { id: merchant.id, name: merchant.name, logo: merchant.logo } : null
}

export const rowOf = (state: State, order: Order): OrderRow => ({
  order_id: order.id,
  order_no: order.order_no,
  mch: mchOf(state, order),
  status_text: statusText(order),
  goods_list: order.lines.map(lineOf),
  type: order.type,
  total_price: yuan(order.pay_price),
  pay_type: order.payment,
  is_pay: order.is_pay,
  is_send: order.is_send,
  is_confirm: order.is_confirm,
  is_comment: order.is_comment,
  apply_delete: order.apply_delete,
  is_cancel: order.is_cancel,
  is_offline: Number(order.delivery === 'shop'),
  qrcode: order.code_ready ? codeOf(state, order) : '',
  express: order.parcel?.express ?? '',
  is_order_refund: Number(refundsOf(state, order).length > 0),
})

const stateOf = (refund: Refund) => ({
  refund_type: refund.type,
  refund_status: refund.status,
  is_agree: refund.is_agree,
  is_user_send: refund.is_user_send,
  refund_price: yuan(refund.price),
})

/**
 * The status is an index from 0 to 3, and both 1 and 2 read as completed. A new status needs a
 * text here, as the `!` hides a missing one from the type check.
 */
export const refundRowOf = (state: State, refund: Refund): RefundRow => ({
  ...stateOf(refund),
  order_refund_id: refund.id,
  order_id: refund.order.id,
  order_no: refund.order.order_no,
  mch: mchOf(state, refund.order),
  status_text: ['处理中', '已完成', '已完成', '已拒绝'][refund.status]!,
  goods_list: [lineOf(refund.line)],
})

/**
 * Without a merchant, the name, phone and address fall back to the mall's own after-sale desk.
 * `stateOf` names its amount `refund_price`, so it doesn't collide with the `price` that `lineOf`
 * spreads in.
 */
export function refundDetailOf(state: State, refund: Refund): RefundDetail {
  const merchant = state.merchants.find(({ id }) => id === refund.order.mch_id)
  return {
    ...stateOf(refund),
    ...lineOf(refund.line),
    order_refund_id: refund.id,
    order_refund_status_bg: '',
    re_name: merchant ? `${merchant.name}售后` : '拾光生活售后组',
    re_mobile: merchant?.service_tel ?? '400-800-0001',
    re_address: merchant ? `河南省洛阳市${merchant.address}` : '河南省洛阳市洛龙区开元大道256号3号仓',
    express_list: carriers.map((name) => ({ name })),
    express: refund.express,
    express_no: refund.express_no,
    refund_desc: refund.desc,
    refund_pic_list: refund.pics,
  }
}

const HOUR = 3_600_000
/** The way of a parcel, with the hours after which it gets to each place. */
const way: [hours: number, text: string][] = [
  [0, '商家已发货，等待快递员揽收'],
  [2, '快件已揽收'],
  [9, '快件已到达郑州转运中心'],
  [15, '快件已发往洛阳'],
  [24, '快件已到达洛阳开元湖营业部'],
  [27, '快递员正在派送，请保持电话畅通'],
]

/**
 * Nothing about the journey is stored: the steps follow from the time since sending. An
 * unconfirmed order sent 10 hours ago has passed hours 0, 2 and 9, so it lists three steps, with
 * the arrival at 郑州 on top.
 */
export function logisticsOf(state: State, order: Order): Logistics {
  const { sent_at = 0, confirmed_at, parcel } = order
  // Receipt stops the journey: with an order confirmed after 12 hours, the steps from hour 15 on
  // never show, however late one looks.
  const last = confirmed_at ?? state.now()
  const steps = way
    .map(([hours, content]) => ({ content, at: sent_at + hours * HOUR }))
    .filter(({ at }) => at <= last)
  // Added last because the filter kept no step later than the confirmation; the `reverse` below
  // then puts it first.
  if (confirmed_at) steps.push({ content: '已签收，感谢使用，期待再次为您服务', at: confirmed_at })
  return {
    goods_pic: order.lines[0]!.pic,
    status_text: confirmed_at ? '已签收' : '运输中',
    express: parcel?.express ?? '',
    express_no: parcel?.express_no ?? '',
    list: steps.reverse().map(({ content, at }) => ({ content, datetime: timeText(at) })),
  }
}
