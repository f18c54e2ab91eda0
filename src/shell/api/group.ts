/*
 * Builds the table of group-buying requests, in which each value is only a URL text at run time
 * and its parameters and answer exist for the compiler alone. Loading it also enters those URLs in
 * the shared sets and maps of entry.ts, where `methodOf`, `needsData` and `changesOf` look them up
 * by the same text. So `submit` is posted, counts once until accepted and touches 'order', while
 * `order.revoke` travels as a GET although it touches 'order' and 'money'. What is made with
 * `getDone` or `postDone` may be answered without data.
 */
import { get, getDone, keyed, post, postDone, type Numeric, type PageParams, type Rows } from './entry'
import type { OrderMade, PayData, PayRequest } from './records/checkout'
import type { AttrInfo, AttrInfoQuery } from './records/goods'
import type {
  FoundGroupGoods,
  GroupComment,
  GroupGoodsAnswer,
  GroupGoodsRow,
  GroupHome,
  GroupInfo,
  GroupOrderForm,
  GroupPreview,
  PtOrderRow,
} from './records/groups'
import type {
  CommentLine,
  LineReview,
  PtOrderDetail,
  RefundDetail,
  RefundPreview,
  RefundRow,
} from './records/orders'

/**
 * Names an order by its id; `get_qrcode` takes `order_no` and `refund_detail` the refund's id
 * instead, so these are not interchangeable.
 */
interface OfOrder {
  order_id: Numeric
}

/** Group buying. */
export const group = {
  /** `mch_id` is 0 for the whole mall. */
  index: get<PageParams & { mch_id: Numeric }, GroupHome>('/group/index'),
  /** `cid` 0 is everything. */
  goods_list: get<PageParams & { cid: Numeric; mch_id?: Numeric }, Rows<GroupGoodsRow>>('/group/goods-list'),
  search: get<PageParams & { keyword: string }, Rows<FoundGroupGoods>>('/group/search'),

  detail: get<{ gid: Numeric }, GroupGoodsAnswer>('/group/detail'),
  /** Price, stock and picture of a chosen combination in a group of the size `group_id`. */
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/group/goods-attr-info'),
  comment_list: get<{ p: number; gid: Numeric }, { comment: GroupComment[]; row_count: Numeric }>(
    '/group/comment-list',
  ),
  group_info: get<{ oid: Numeric }, GroupInfo>('/group/group-info'),

  submit_preview: get<
    {
      /**
       * A record inside a GET, so it has to fit into the query as JSON text.
       */
      goods_info: object
      group_id: Numeric
      address_id: Numeric
      type: string
      longitude: Numeric
      latitude: Numeric
    },
    GroupPreview
  >('/group/submit-preview'),
  submit: keyed(post<GroupOrderForm, OrderMade>('/group/submit', 'order')),
  app_pay_data: getDone<PayRequest, PayData | null>('/group/app-pay-data'),

  order: {
    /** `status`: -1 all, 0 to be paid, 1 forming, 2 complete, 3 failed, 4 after-sale. */
    list: get<PageParams & { status: Numeric; order_id?: Numeric }, Rows<PtOrderRow | RefundRow>>(
      '/group/order/list',
    ),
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
