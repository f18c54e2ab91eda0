import { ApiTable } from '@/shell/api'
import type { GetEntry, Numeric, PostEntry } from '@/shell/api/entry'
import type { CommentLine, LineReview, RefundDetail, RefundPreview } from '@/shell/api/records/orders'
import type { ScreenName } from '@/shell/screens/place'

/** How the orders of a kind are reviewed. */
interface ReviewKind {
  /** The route of its order list, and the tab where reviewed orders stand. */
  list: ScreenName
  reviewed: number
  comment_preview: GetEntry<{ order_id: Numeric; type?: 'mall' | 'IN' }, { goods_list: CommentLine[] }>
  comment: PostEntry<{ order_id: Numeric; goods_list: LineReview[]; type?: 'mall' | 'IN' }, null>
  comment_type?: 'mall' | 'IN'
}

/** Orders of different kinds take the same steps through entries of their own. */
interface AfterSaleKind extends ReviewKind {
  /** How `pageType` and the mall call the kind. */
  word: string

  refund_preview: GetEntry<{ order_id?: Numeric; order_detail_id?: Numeric }, RefundPreview>
  /** The preview wants the order, or one of its lines. */
  refund_by: 'order_id' | 'order_detail_id'
  refund_detail: GetEntry<{ order_refund_id: Numeric }, RefundDetail>
}

const { order, group, miaosha, book } = ApiTable

const mallAfterSale: AfterSaleKind = {
  word: 'STORE',
  list: 'Order',
  reviewed: 3,
  refund_preview: order.refund_preview,
  refund_by: 'order_detail_id',
  refund_detail: order.refund_detail,
  comment_preview: order.comment_preview,
  comment: order.comment,
  comment_type: 'mall',
}
/** What was bought with points or booked has reviews but no after-sale. */
const pointsReviews: ReviewKind = { ...mallAfterSale, comment_type: 'IN' }
const bookingReviews: ReviewKind = {
  list: 'BookOrder',
  reviewed: 2,
  comment_preview: book.comment_preview,
  comment: book.comment,
}

const kinds: AfterSaleKind[] = [
  mallAfterSale,
  {
    word: 'PINTUAN',
    list: 'PtOrder',
    reviewed: 2,
    refund_preview: group.order.refund_preview,
    refund_by: 'order_id',
    refund_detail: group.order.refund_detail,
    comment_preview: group.order.comment_preview,
    comment: group.order.comment,
  },
  {
    word: 'MIAOSHA',
    list: 'MsOrder',
    reviewed: 3,
    refund_preview: miaosha.refund_preview,
    refund_by: 'order_detail_id',
    refund_detail: miaosha.refund_detail,
    comment_preview: miaosha.comment_preview,
    comment: miaosha.comment,
  },
]

/** The kind that a link names; links to the mall's own orders may leave it out. */
export const orderKind = (pageType = 'STORE') => kinds.find(({ word }) => word === pageType)

/** What a screen for reviews is about: its route tells, or else its link. */
export function reviewKind(route: unknown, { inId, pageType }: { inId?: string; pageType?: string }) {
  if (route === 'BookComment') return bookingReviews
  return inId ? pointsReviews : orderKind(pageType)
}
