import { get, getDone, keyed, postDone, type Listed, type Numeric, type Rows } from '../entry'
import type { Shop } from '../records/common'
import type { OrderAttr, ParcelStep, StoreOrders } from '../records/orders'

/**
 * A merchant's orders. Group buying, flash sales and bookings have entries of their own, with the prefixes `pt`, `ms` and
 * `yy`. Flags are 0 or 1.
 */

export interface MchGoodsLine {
  cover_pic: string
  name: string
  attr: Listed<OrderAttr>
  num: Numeric
  total_price: Numeric
}

/** What decides about the steps of an order. */
export interface MchOrderFlags {
  /** 1 also for what is paid on delivery. */
  is_pay: Numeric
  is_send: Numeric
  is_cancel: Numeric
  is_delete: Numeric
  /**
   * The buyer asks to cancel; what each value means depends on the kind. An ordinary order can be sent at 0 alone: a wish
   * that was refused has to be 0 again.
   */
  apply_delete: Numeric
}

/** An order in a list. Those of one goods alone, as flash sales, may have that goods on themselves. */
export interface MchOrderRow extends MchOrderFlags, Partial<MchGoodsLine> {
  is_after_sale?: Numeric
  id: Numeric
  order_no: string
  addtime: string
  goods_list?: Listed<MchGoodsLine>
  /** The order's amount, where `total_price` is not. */
  pay_price?: Numeric
  /** Above 0: a delivery service brings it. */
  is_dada?: Numeric
  /** To be collected. */
  is_offline?: Numeric
  /** The buyer's remark. */
  content?: string
}

/** A buyer's wish to give a goods back, or to have another one. */
export interface MchRefundRow extends Omit<MchGoodsLine, 'name'> {
  is_after_sale: Numeric
  id: Numeric
  order_no: string
  name?: string
  /** The name in requests about bookings. */
  goods_name?: string
  /** 1 refund, else exchange; `refund_type` says it in words. */
  type: Numeric
  refund_type: string
  refund_price: Numeric
  order_refund_time: string
  is_pay?: Numeric | null
  /** 0 waits for the merchant, 1 refund agreed, 2 exchange agreed, 3 refused. */
  status?: Numeric
  /** The same for bookings: 0 waits, 1 agreed, 2 refused. */
  is_refund?: Numeric
}
export type MchOrderListRow = MchOrderRow | MchRefundRow

export interface MchOrderDetail extends MchOrderFlags {
  id: Numeric
  status_text: string
  order_no: string
  addtime: string
  goods_list: Listed<MchGoodsLine>
  express_price: Numeric
  pay_price: Numeric
  /** The most that can come off the price. */
  max_sub_price?: Numeric | null
  /** How it gets to its buyer, in words. */
  express_type: string
  name: string
  mobile: string
  address: string
  is_confirm: Numeric
  /** Sent by express, with the parcel's number and carrier. */
  is_express: Numeric
  express_no?: string
  express?: string
  /** The parcel's way, if its `code` is 0. */
  express_data?: { code: Numeric | null; data?: { list: Listed<ParcelStep> } | null } | null
  is_offline?: Numeric
  shop?: Shop | null
}

export interface MchRefundDetail extends Omit<MchRefundRow, 'id'> {
  status_text: string
  addtime: string
  pay_price: Numeric
  express_type: string
  order_refund_no?: string
  consignee: string
  address?: string
  desc?: string
  pic_list?: Listed<string>
}

/** What the form for a parcel begins with. */
export interface SendInfo {
  id: Numeric
  /** Empty while the order has no parcel. */
  express: string
  express_no: string
  words: string
  express_list: Listed<{ name: string }>
}
/** How an order is sent: by the words or by the number for it, as its entry wants. */
export interface Shipment {
  send_type?: 'express' | 'none'
  /** 0 without logistics, 1 express, 2 Dada, 3 UU, 4 the merchant's own delivery. */
  is_express?: number
}
interface SentOrder extends Shipment {
  order_id: Numeric
  express?: string
  express_no?: string
  /** For the buyer. */
  words?: string
}

type Id = { id: Numeric }

const list = (action: string) =>
  get<{ status: Numeric; page: number; keyword: string }, Rows<MchOrderListRow>>(`/mch/order/${action}`)
const detail = (action: string) => get<Id, { order: MchOrderDetail }>(`/mch/order/${action}`)
const send_info = (action: string) => get<Id, { order: SendInfo }>(`/mch/order/${action}`)
const send = (action: string) => keyed(postDone<SentOrder>(`/mch/order/${action}`, 'order'))
const refund_detail = (action: string) => get<Id, MchRefundDetail>(`/mch/order/${action}`)
const refund = (action: string) =>
  keyed(postDone<Id & { action: 'pass' | 'deny' }>(`/mch/order/${action}`, 'order', 'money'))
/** `type` is the kind: "order", "ptorder" or "msorder". */
const answer = (action: string) =>
  getDone<Id & { type: string }>(`/mch/order/${action}`, 'order', 'money', 'goods')

export const order = {
  /** The orders of the store that the member keeps. */
  store_list: get<{ page: number; status: Numeric; order_id?: Numeric }, StoreOrders>(
    '/mch/order/store-list',
  ),

  list: list('list'),
  detail: detail('detail'),
  send_info: send_info('send-info'),
  send: send('send'),
  refund_detail: refund_detail('refund-detail'),
  refund: refund('refund'),

  ptlist: list('ptlist'),
  ptdetail: detail('ptdetail'),
  ptsend_info: send_info('ptsend-info'),
  ptsend: send('ptsend'),
  ptrefund_detail: refund_detail('ptrefund-detail'),
  ptrefund: refund('ptrefund'),

  mslist: list('mslist'),
  msdetail: detail('msdetail'),
  mssend_info: send_info('mssend-info'),
  mssend: send('mssend'),
  msrefund_detail: refund_detail('msrefund-detail'),
  msrefund: refund('msrefund'),

  yylist: list('yylist'),
  yydetail: detail('yydetail'),
  yysend_info: send_info('yysend-info'),
  yysend: send('yysend'),
  yyrefund_detail: refund_detail('yyrefund-detail'),
  yyrefund: refund('yyrefund'),

  /** What was bought from a bargain. */
  bargainsend_info: send_info('bargainsend-info'),
  bargainsend: send('bargainsend'),

  /** The delivery services that would bring an order; perhaps none. */
  send_type: getDone<{ order_id: Numeric }, { is_mch: Numeric; is_uu: Numeric; is_dada: Numeric } | null>(
    '/mch/order/send-type',
  ),
  /** Takes something off the price of an open order, or adds to it. */
  edit_price: keyed(
    postDone<{ order_id: Numeric; type: 'sub' | 'add'; price: string }>('/mch/order/edit-price', 'order'),
  ),
  /** Answers the buyer's wish to cancel. */
  agree: keyed(answer('agree')),
  refuse: answer('refuse'),
}
