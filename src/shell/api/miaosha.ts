import { get, getDone, postDone, type Numeric } from './entry'
import type { CommentLine, LineReview, MsOrderDetail, RefundDetail, RefundPreview } from './records/orders'

/** A goods of the hourly sale. */
export interface SlotGoods {
  id: Numeric
  cover_pic: string
  name?: string
  price: Numeric
  original_price: Numeric
}

export const miaosha = {
  /** The goods of the running hour, and the start of the next one in seconds since 1970. */
  current_slot: get<{ num: Numeric }, { goods_list: SlotGoods[]; next?: number }>('/miaosha/current-slot'),

  order_detail: get<{ order_id: Numeric }, MsOrderDetail>('/miaosha/order-detail'),
  /** Asks for the money of an order that has not been sent. */
  order_revoke: getDone<{ order_id: Numeric }>('/miaosha/order-revoke', 'order', 'money'),
  refund_preview: get<{ order_detail_id: Numeric }, RefundPreview>('/miaosha/refund-preview'),
  refund_detail: get<{ order_refund_id: Numeric }, RefundDetail>('/miaosha/refund-detail'),
  comment_preview: get<{ order_id: Numeric }, { goods_list: CommentLine[] }>('/miaosha/comment-preview'),
  comment: postDone<{ order_id: Numeric; goods_list: LineReview[] }>('/miaosha/comment', 'order'),
}
