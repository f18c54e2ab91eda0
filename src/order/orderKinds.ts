import { ApiTable } from '@/shell/api'
import type { GetEntry, Numeric, PostEntry } from '@/shell/api/entry'
import type { CommentLine, LineReview, RefundDetail, RefundPreview } from '@/shell/api/records/orders'
import type { ScreenName } from '@/shell/screenNames'

/** Orders of different kinds take the same steps through entries of their own. */
export interface AfterSaleKind {
  /** How `pageType` and the mall call the kind. */
  word: string
  /** The route of its order list, and the tab where reviewed orders stand. */
  list: ScreenName
  reviewed: number

  refund_preview: GetEntry<{ order_id?: Numeric; order_detail_id?: Numeric }, RefundPreview>
  /** The preview wants the order, or one of its lines. */
  refund_by: 'order_id' | 'order_detail_id'
  refund_detail: GetEntry<{ order_refund_id: Numeric }, RefundDetail>

  comment_preview: GetEntry<{ order_id: Numeric; type?: 'mall' | 'IN' }, { goods_list: CommentLine[] }>
  comment: PostEntry<{ order_id: Numeric; goods_list: LineReview[]; type?: 'mall' | 'IN' }, null>
  comment_type?: 'mall' | 'IN'
}

const { order, group, miaosha } = ApiTable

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
/** Bought with points; it has reviews but no after-sale. */
export const pointsReviews: AfterSaleKind = { ...mallAfterSale, comment_type: 'IN' }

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
