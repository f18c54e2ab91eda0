import {
  get,
  getDone,
  getLists,
  keyed,
  post,
  postDone,
  type Listed,
  type Numeric,
  type PageParams,
  type Rows,
} from './entry'
import type { OrderMade, OrderSubmitForm, PayData, PayRequest, SalePreview } from './records/checkout'
import type { CommentCount, GoodsComment } from './records/common'
import type { GoodsDetail } from './records/goods'
import type {
  CommentLine,
  LineReview,
  MsOrderDetail,
  OrderRow,
  RefundDetail,
  RefundPreview,
  RefundRow,
} from './records/orders'

/** Where a sale stands: 0 over, 1 running, 2 still to come. */
type SaleStatus = Numeric

/** A goods of the hourly sale. */
export interface SlotGoods {
  id: Numeric
  cover_pic: string
  name?: string
  price: Numeric
  original_price: Numeric
}
/** The same with what is left of it. */
export interface SaleGoods extends SlotGoods {
  name: string
  sell_num: Numeric
  /** How many were on offer in all. */
  total_num: Numeric
  status: SaleStatus
}

/** A time of the day at which other goods are on sale. Times are in seconds, by the mall's clock. */
export interface Slot {
  /** What its goods are asked for by. */
  time: Numeric
  title: string
  status: SaleStatus
  status_text: string
  begin_time: Numeric
  end_time: Numeric
  now_time: Numeric
  /** The one to begin with. */
  active?: boolean
}
export interface Slots {
  list: Listed<Slot>
  /** The goods of the first slot after those; an empty text when there is none. */
  next_list: { list: Listed<SaleGoods>; time: string } | ''
}

/** The sale of one goods. Times are in seconds, by the mall's clock. */
interface Sale {
  id: Numeric
  price: Numeric
  /** Later than `now_time` for a sale that hasn't begun; malls may leave it out. */
  begin_time?: Numeric
  end_time: Numeric
  now_time: Numeric
  sell_num: Numeric
  /** The most pieces of one order, 0 without a limit. */
  buy_max?: Numeric
  miaosha_data?: SaleLimit | null
}
/** What a combination adds to the sale of its goods. */
export interface SaleLimit {
  buy_max?: Numeric
}
export type SaleGoodsDetail = GoodsDetail & { miaosha?: Sale }

interface OfOrder {
  order_id: Numeric
}

/** Flash sales. */
export const miaosha = {
  /** The goods of the running hour, and the start of the next one in seconds since 1970. */
  current_slot: get<{ num: Numeric }, { goods_list: Listed<SlotGoods>; next?: number }>(
    '/miaosha/current-slot',
  ),
  slot_list: getLists<{ mch_id: Numeric }, Slots>('/miaosha/slot-list'),
  slot_goods: get<{ time: Numeric; mch_id: Numeric } & PageParams, Rows<SaleGoods>>('/miaosha/slot-goods'),

  details: get<{ id: Numeric; scene_type: number }, SaleGoodsDetail>('/miaosha/details'),
  comment_list: get<{ goods_id: Numeric } & PageParams, Rows<GoodsComment> & { comment_count: CommentCount }>(
    '/miaosha/comment-list',
  ),

  submit_preview: get<
    { goods_info: string; address_id: Numeric; longitude: Numeric; latitude: Numeric },
    SalePreview
  >('/miaosha/submit-preview'),
  submit: keyed(post<OrderSubmitForm, OrderMade>('/miaosha/submit', 'order', 'coupon', 'points')),
  /** Settles what is paid from the balance or on delivery. */
  pay_data: getDone<PayRequest, PayData | null>('/miaosha/pay-data'),
  app_pay_data: getDone<PayRequest, PayData | null>('/miaosha/app-pay-data'),

  /** `status`: -1 all, 0 to be paid, 1 to be sent, 2 on its way, 3 received, 4 after-sale, 5 cancelled. */
  order_list: get<PageParams & { status: Numeric; order_id?: Numeric }, Rows<OrderRow | RefundRow>>(
    '/miaosha/order-list',
  ),
  order_detail: get<OfOrder, MsOrderDetail>('/miaosha/order-detail'),
  /** Cancels an open order, and asks for the money of one that has not been sent. */
  order_revoke: getDone<OfOrder>('/miaosha/order-revoke', 'order', 'money', 'points', 'coupon'),
  order_confirm: getDone<OfOrder>('/miaosha/order-confirm', 'order', 'points'),
  get_qrcode: get<{ order_no: string }, { url: string }>('/miaosha/get-qrcode'),

  refund_preview: get<{ order_detail_id: Numeric }, RefundPreview>('/miaosha/refund-preview'),
  refund_detail: get<{ order_refund_id: Numeric }, RefundDetail>('/miaosha/refund-detail'),
  comment_preview: get<OfOrder, { goods_list: CommentLine[] }>('/miaosha/comment-preview'),
  comment: postDone<{ order_id: Numeric; goods_list: LineReview[] }>('/miaosha/comment', 'order'),
}
