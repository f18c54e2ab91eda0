import { get, postDone, type Numeric } from '../entry'
import type {
  CommentLine,
  LineReview,
  RefundDetail,
  RefundPreview,
  RefundRequest,
  ReturnParcel,
  Reviews,
} from '../records/orders'

export interface OfOrder {
  order_id: Numeric
}
/** An order of the mall, "mall", or of the points mall, "IN". */
export interface OfKind extends OfOrder {
  type: 'mall' | 'IN'
}

/** Returns, exchanges and reviews. */
export const afterSale = {
  refund_preview: get<{ order_detail_id: Numeric }, RefundPreview>('/order/refund-preview'),
  /** These two serve every kind of order. */
  refund: postDone<RefundRequest>('/order/refund', 'order'),
  refund_send: postDone<ReturnParcel>('/order/refund-send', 'order'),
  refund_detail: get<{ order_refund_id: Numeric }, RefundDetail>('/order/refund-detail'),

  comment_preview: get<OfKind, { goods_list: CommentLine[] }>('/order/comment-preview'),
  comment: postDone<OfKind & { goods_list: LineReview[] }, null, { type?: string }>(
    '/order/comment',
    'order',
  ),
  /** `type`: 0 goods that wait for a review, 1 reviews that were written. */
  evaluate_list: get<{ page: number; type: number }, Reviews>('/order/evaluate-list'),
}
