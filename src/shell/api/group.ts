import { get, getDone, postDone, type Numeric } from './entry'
import type { CommentLine, LineReview, PtOrderDetail, RefundDetail, RefundPreview } from './records/orders'

interface OfOrder {
  order_id: Numeric
}

/** Group buying. */
export const group = {
  order: {
    detail: get<OfOrder, PtOrderDetail>('/group/order/detail'),
    revoke: getDone<OfOrder>('/group/order/revoke', 'order', 'money'),
    confirm: getDone<OfOrder>('/group/order/confirm', 'order'),
    get_qrcode: get<{ order_no: string }, { url: string }>('/group/order/get-qrcode'),
    refund_preview: get<OfOrder, RefundPreview>('/group/order/refund-preview'),
    refund_detail: get<{ order_refund_id: Numeric }, RefundDetail>('/group/order/refund-detail'),
    comment_preview: get<OfOrder, { goods_list: CommentLine[] }>('/group/order/comment-preview'),
    comment: postDone<{ order_id: Numeric; goods_list: LineReview[] }>('/group/order/comment', 'order'),
  },
}
