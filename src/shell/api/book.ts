import {
  get,
  getDone,
  keyed,
  post,
  postDone,
  type Listed,
  type Numeric,
  type PageParams,
  type Rows,
} from './entry'
import type { FormField, OrderMade, PayData, PayRequest, PayType, PayWord } from './records/checkout'
import type { Attr, AttrGroup, GoodsComment } from './records/common'
import type { AttrInfo, AttrInfoQuery, GoodsDetail } from './records/goods'
import type { CommentLine, LineReview } from './records/orders'

/** What can be booked: a class, a table, a haircut. Each booking is for one. */

export interface BookIndex {
  cat: Listed<{ id: Numeric; name: string }>
  /** 1: the categories are offered. */
  cat_show: Numeric
}
export interface BookRow {
  id: Numeric
  name: string
  cover_pic: string
  price: Numeric
}
export interface BookGoods extends Omit<GoodsDetail, 'pic_list' | 'attr_group_list'> {
  pic_list: Listed<string>
  /** Added to the sales that are shown. */
  virtual_sales: Numeric
}

/** A field of the form that comes with a booking. For choices `default` holds the options, otherwise the value. */
export interface BookField extends Omit<FormField, 'default' | 'default_list' | 'required'> {
  default?: string | BookOption[] | null
  /** For the mall, which judges what was filled in. */
  required?: Numeric
}
export interface BookOption {
  name: string
  is_selected: boolean
}
export interface BookPreview {
  /** `original_price` is shown; a booking whose `price` is 0 is free. */
  goods: BookRow & { original_price: Numeric }
  /** What the member pays. */
  level_price: Numeric
  form_list?: Listed<BookField>
  /** Which ways of paying are offered, 1 each. Without it there is WeChat Pay. */
  pay_type?: { balance: Numeric; wechat: Numeric } | null
}
export interface BookForm {
  gid: Numeric
  form_list: BookField[]
  pay_type: PayWord
  order_origin: number
  attr: Partial<Attr>[]
}

export interface BookOrderRecord {
  id: Numeric
  order_no: string
  addtime: string
  goods_id: Numeric
  name: string
  cover_pic: string
  original_price: Numeric
  price: Numeric
  pay_price: Numeric
  /** The chosen values, as JSON text. */
  attr?: string
  is_pay: Numeric
  /** It was shown at the counter. */
  is_use: Numeric
  is_comment: Numeric
  is_cancel: Numeric
  /** The buyer asked for the money; `is_refund` says what became of it: 0 open, 1 given back, 2 refused. */
  apply_delete: Numeric
  is_refund: Numeric
  /** The picture of its code, if that is ready. */
  offline_qrcode?: string
  pay_type_list?: Listed<PayType>
}
/** What the buyer filled in: `value` is a text, or with "uploadImg" the address of a picture. */
export interface BookAnswer {
  key: string
  value: string
  type: FormField['type']
}
export type BookOrderDetail = BookOrderRecord & { orderForm?: Listed<BookAnswer> }

interface OfOrder {
  order_id: Numeric
}

export const book = {
  index: get<{ mch_id: Numeric }, BookIndex>('/book/index'),
  goods_list: get<{ cid: Numeric; mch_id: Numeric } & PageParams, Rows<BookRow>>('/book/goods-list'),
  detail: get<{ gid: Numeric }, { goods: BookGoods; attr_group_list: AttrGroup[] }>('/book/detail'),
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/book/goods-attr-info'),
  comment_list: get<{ goods_id: Numeric } & PageParams, Rows<GoodsComment>>('/book/comment-list'),

  submit_preview: get<{ gid: Numeric; attr: object[] }, BookPreview>('/book/submit-preview'),
  /** `type` 1: nothing is left to pay. Otherwise `data` is for the phone's payment. */
  submit: keyed(
    post<BookForm, (OrderMade & PayData) | null, { type: Numeric }>(
      '/book/submit',
      'order',
      'booking',
      'money',
    ),
  ),
  order_pay: getDone<PayRequest, PayData | null>('/book/order-pay'),

  /** `status`: -1 all, 0 to be paid, 1 to be used, 2 used, 3 refunds, asked for or decided. */
  order_list: get<
    PageParams & { status: Numeric; order_id?: Numeric },
    Rows<BookOrderRecord> & { pay_type_list?: Listed<PayType> }
  >('/book/order-list'),
  order_detail: get<{ id: Numeric }, BookOrderDetail>('/book/order-detail'),
  order_cancel: getDone<{ id: Numeric }>('/book/order-cancel', 'order', 'booking'),
  order_refund: getDone<OfOrder>('/book/order-refund', 'order'),
  get_qrcode: get<{ order_no: string }, { url: string }>('/book/get-qrcode'),
  write_off: getDone<OfOrder>('/book/write-off', 'order'),
  comment_preview: get<OfOrder, { goods_list: CommentLine[] }>('/book/comment-preview'),
  comment: postDone<{ order_id: Numeric; goods_list: LineReview[] }>('/book/comment', 'order', 'booking'),
}
