/*
 * Builds the reply for the screen of one order, in three forms that share headOf for the common
 * fields and detailLineOf for the goods. Each form spreads these first and then adds or replaces
 * fields, so the order of the spreads decides which value is sent. Nothing here changes the state;
 * what depends on time is worked out from state.now() at each call.
 */
import { payTypeText } from '../../../src/pay/payTypes'
import type { Shop } from '../../../src/shell/api/records/common'
import type {
  MsOrderDetail,
  OrderDetail,
  OrderDetailLine,
  PtOrderDetail,
} from '../../../src/shell/api/records/orders'
import { countdown } from '../../../src/shell/texts/countdown'
import { yuan } from '../../../src/shell/texts/money'
import type { State } from '../state'
import { timeParts, timeText } from '../state/chinaTime'
import { pickupPoints } from '../state/delivery'
import { here } from '../state/merchants'
import type { Order, OrderedGoods } from '../state/orders'
import { lineOf, mchOf, refundsOf, stageOf, statusText } from './orderViews'

/** One order as its own screen is told of it: of the mall, a flash sale, or a group. */

export const shopOf = (state: State, { mch_id, shop_id, delivery }: Order): Shop | null =>
  (delivery === 'shop' && pickupPoints(state, mch_id, here).find(({ id }) => id === shop_id)) || null

/**
 * Fields that an order lacks so far, such as the parcel, become empty texts. update_price is the
 * size of the price change without its sign, so a change of -500 and one of 500 cents look the
 * same.
 */
const headOf = (state: State, order: Order) => ({
  order_id: order.id,
  order_no: order.order_no,
  addtime: timeText(order.added_at),
  pay_type_text: payTypeText(order.payment) || '尚未付款',
  is_pay: order.is_pay,
  is_send: order.is_send,
  is_cancel: order.is_cancel,
  apply_delete: order.apply_delete,
  express: order.parcel?.express ?? '',
  express_no: order.parcel?.express_no ?? '',
  name: order.name,
  mobile: order.mobile,
  address: order.address,
  shop: shopOf(state, order),
  goods_price: yuan(order.goods_price),
  num: order.lines.reduce((sum, { num }) => sum + num, 0),
  coupon_price: yuan(order.coupon_price),
  discount: order.discount,
  before_update: order.price_change?.reason ?? '',
  update_price: yuan(Math.abs(order.price_change?.amount ?? 0)),
  express_price: yuan(order.express_price),
  extra_price: yuan(order.extra_price),
  content: order.content,
  words: order.words ?? '',
  pay_price: yuan(order.pay_price),
})

/**
 * In milliseconds. An order without confirmed_at is measured from now, so no time has passed and
 * the week hasn't begun to run. At exactly seven days the refund is over, as the comparison is
 * strict.
 */
const WEEK = 7 * 86_400_000
/** After-sale ends a week after the goods were received. */
export const canRefund = (state: State, order: Order) =>
  order.type !== 6 && stageOf(order) !== undefined && state.now() - (order.confirmed_at ?? state.now()) < WEEK

/**
 * Here a refund also requires that the order was sent. A refund belongs to a line when it holds
 * the same object, so equal goods in two lines stay apart.
 */
const detailLineOf = (state: State, order: Order, line: OrderedGoods): OrderDetailLine => ({
  ...lineOf(line),
  order_detail_id: line.id,
  order_refund_enable: Number(!!order.is_send && canRefund(state, order)),
  is_order_refund: Number(refundsOf(state, order).some((refund) => refund.line === line)),
  is_level: Number(line.original_price > line.price),
  level_discount: yuan(line.original_price - line.price),
})

function courierOf({ courier, sent_at = 0, confirmed_at }: Order): Partial<OrderDetail> {
  // Without a courier just is_dada is sent, with neither of the two delivery records.
  if (!courier) return { is_dada: 0 }
  const { service: is_dada, rider, mobile, distance, grabbed_at } = courier
  const accepted = timeText(grabbed_at ?? sent_at)
  // With a recorded grab, sent_at is the time of fetching. Without one, sent_at stands for the
  // acceptance and the fetching is put 9 minutes later: sent at 12:00 gives 12:00 and 12:09.
  const fetched = grabbed_at ? sent_at : sent_at + 9 * 60_000
  const finished = confirmed_at ? timeText(confirmed_at) : ''
  // Confirmation outweighs sending, so a confirmed order reads as delivered.
  const state = finished ? '已送达' : sent_at ? '配送中' : '待取货'
  // The two services name the same facts differently, and only the first form has a time of
  // fetching.
  return is_dada === 1
    ? {
        is_dada,
        dada: {
          statusMsg: state,
          transporterName: rider,
          transporterPhone: mobile,
          distance,
          acceptTime: accepted,
          fetchTime: fetched ? timeText(fetched) : '',
          finishTime: finished,
        },
      }
    : {
        is_dada,
        uu: {
          stateMsg: state,
          driver_name: rider,
          driver_photo: mobile,
          distance,
          add_time: accepted,
          finish_time: finished,
        },
      }
}

/**
 * Null tells that no points were used, so the price of the points is sent only along with a number
 * of them.
 */
const pointsOf = ({ points, points_price }: Order) =>
  points ? { forehead_integral: points, forehead: yuan(points_price) } : null

export const detailOf = (state: State, order: Order): OrderDetail => ({
  ...headOf(state, order),
  ...courierOf(order),
  type: order.type,
  status_text: statusText(order),
  peisong_text: {
    express: '',
    shop: '到店自提',
    waimai: order.courier || order.is_send ? '骑手配送' : '等待骑手接单',
  }[order.delivery],
  is_offline: Number(order.delivery === 'shop'),
  mch: mchOf(state, order),
  goods_card_num: order.goods_cards ?? 0,
  integral: pointsOf(order),
  colonel: yuan(order.colonel ?? 0),
  goods_list: order.lines.map((line) => detailLineOf(state, order, line)),
})

/**
 * 2 when the goods are picked up at a shop, 0 for the other ways of delivery.
 */
const pickup = ({ delivery }: Order) => (delivery === 'shop' ? 2 : 0)

export const msDetailOf = (state: State, order: Order): MsOrderDetail => ({
  ...headOf(state, order),
  integral: pointsOf(order),
  status_text: statusText(order),
  order_refund_enable: Number(!order.apply_delete && !order.is_cancel),
  offline: pickup(order),
  goods_list: order.lines.map((line) => {
    // This form calls the attributes attr, so attr_list is taken out before the rest is spread.
    const { attr_list: attr, ...shown } = detailLineOf(state, order, line)
    return { ...shown, attr, total_price: yuan(line.price) }
  }),
})

/** The state of the group, until there is more to tell of the order itself. */
export function ptStatusText(order: Order) {
  // Needs an order with a group; for another one this throws.
  const { status, unlucky } = order.group!
  if (status === 2) return '拼团中'
  if (status === 4) return unlucky ? '未拼中，已退款' : '拼团失败'
  // A status of 1, or an order already sent or cancelled, is told by the order's own text.
  // Otherwise the group has succeeded and there is nothing later to report.
  return status === 1 || order.is_send || order.is_cancel ? statusText(order) : '拼团成功'
}

export function ptDetailOf(state: State, order: Order): PtOrderDetail {
  const { status, ends_at } = order.group!
  // The time left goes in as seconds: 5,400,000 ms before the end become 5400.
  const { h, m, s } = countdown((ends_at - state.now()) / 1000)
  // A cancelled order gives 2 as cancel_status, otherwise apply_delete is passed on. In the lines,
  // order_refund_enable replaces the value of detailLineOf, so a refund is possible before sending
  // too.
  return {
    ...headOf(state, order),
    status_name: ptStatusText(order),
    status,
    is_confirm: order.is_confirm,
    cancel_status: order.is_cancel ? 2 : order.apply_delete,
    offline: pickup(order),
    limit_time_ms: timeParts(ends_at),
    limit_time: { hours: h, mins: m, secs: s },
    colonel: yuan(order.colonel ?? 0),
    is_colonel: Number(!!order.colonel),
    goods_list: order.lines.map((line) => ({
      ...detailLineOf(state, order, line),
      order_refund_enable: Number(canRefund(state, order)),
      total_price: yuan(line.price),
    })),
  }
}
