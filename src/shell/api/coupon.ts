import { get, getDone, getLists, type Listed, type Numeric, type PageParams, type Rows } from './entry'
import type { UserCoupon } from './records/checkout'
import type { CouponTemplate } from './records/common'

/** A coupon in full: one to be received, or one that the member owns. */
export interface CouponRecord extends CouponTemplate {
  title?: string
  /** Of an owned coupon: 0 usable, 1 used, 2 expired. */
  status?: Numeric
  /** What it counts for, as `appoint_type` says. */
  cat?: Listed<{ name: string }>
  goods_id_list?: Listed<Numeric>
  rule?: string
}

/** What makes a goods cheaper by itself. */
export interface GoodsDiscount {
  name: string
  min_price?: Numeric
}

export const coupon = {
  /** All that can be received. */
  list: getLists<object, { list: Listed<CouponTemplate> }>('/coupon/list'),
  /** One of the two ids is 0. The first is really written so. */
  detail: get<{ user_conpon_id: Numeric; coupon_id: Numeric }, { list: CouponRecord }>('/coupon/detail'),
  /** The member's own; `status`: 0 usable, 1 used, 2 expired. */
  user_list: get<PageParams & { status: Numeric }, Rows<UserCoupon>>('/coupon/user-list'),
  /**
   * Receives a coupon. Where the mall tells more, `coupon_list` are the page's coupons as they are now, and a refusal may
   * bring them too; `list` are the member's own.
   */
  receive: getDone<
    { id: Numeric },
    { coupon_list?: Listed<CouponTemplate>; list?: Listed<UserCoupon> } | null
  >('/coupon/receive', 'coupon'),
  /** What makes a goods cheaper: coupons to receive, and discounts that count by themselves. */
  goods_coupon: getLists<
    { id: Numeric },
    { coupon_list: Listed<CouponTemplate>; youhui_list: Listed<GoodsDiscount> }
  >('/coupon/goods-coupon'),
}
