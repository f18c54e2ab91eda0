import type { WechatPayData } from '../../phone'
import {
  get,
  getDone,
  getLists,
  keyed,
  post,
  type Listed,
  type Numeric,
  type PageParams,
  type Rows,
} from '../entry'
import type { AttrGroup } from '../records/common'
import type {
  CouponOffer,
  Exchanges,
  PointsForm,
  PointsGoods,
  PointsGoodsRow,
  PointsMall,
  PointsOrderMade,
  PointsPreview,
  PointsRecord,
  SignInInfo,
} from '../records/points'

/** The points mall, and what points are earned with and spent on. */
export const points = {
  index: get<object, PointsMall>('/integral/index'),
  /** `cat_id` 0 is all. */
  goods_list: get<{ cat_id: Numeric; page: number }, Rows<PointsGoodsRow>>('/integral/goods-list'),
  goods_detail: get<{ id: Numeric }, { goods: PointsGoods; attr_group_list: AttrGroup[] }>(
    '/integral/goods-detail',
  ),

  submit_preview: get<{ goods_info: object; address_id: Numeric }, PointsPreview>('/integral/submit-preview'),
  /** `type` 1: the order is complete; otherwise `data` pays it. */
  submit: keyed(
    post<PointsForm, PointsOrderMade | null, { type: Numeric }>('/integral/submit', 'order', 'points'),
  ),

  /** `status` 1 is what came in, 2 what was spent. */
  records: get<PageParams & { status: Numeric }, Rows<PointsRecord>>('/integral/records'),
  /** What points are good for, in sections. */
  explain: get<object, { setting?: { integral_shuoming: Listed<{ title: string; content: string }> } }>(
    '/integral/explain',
  ),
  /** All that was exchanged, in the first entry of the list. */
  exchange: getLists<{ page: number }, { list: Listed<Exchanges> }>('/integral/exchange'),

  /** A coupon that costs points; `info` names what it is for, unless it is for everything. */
  coupon_info: get<{ coupon_id: Numeric }, { coupon: CouponOffer; info?: Listed<{ name: string }> }>(
    '/integral/coupon-info',
  ),
  /** `type` 1 takes points alone; 2 gives what the money part is paid with. */
  exchange_coupon: keyed(
    getDone<{ id: Numeric; type: 1 | 2 }, WechatPayData | null>(
      '/integral/exchange-coupon',
      'coupon',
      'points',
    ),
  ),

  /** `today` is the phone's date, as "2026/3/5". */
  sign_in_info: get<{ today: string }, SignInInfo>('/integral/sign-in-info'),
  sign_in: get<{ today: string }, { continuation: Numeric }>('/integral/sign-in', 'points'),
}
