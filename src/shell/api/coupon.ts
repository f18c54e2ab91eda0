import { get, type Numeric } from './entry'
import type { CouponTemplate } from './records/common'

export const coupon = {
  /**
   * Receives a coupon. `coupon_list` are the page's coupons as they are now, and a refusal may bring them too;
   * `list` is the mall's own list.
   */
  receive: get<{ id: Numeric }, { coupon_list: CouponTemplate[]; list: CouponTemplate[] }>(
    '/coupon/receive',
    'coupon',
  ),
  /** What makes a goods cheaper: coupons to receive, and discounts that count by themselves. */
  goods_coupon: get<
    { id: Numeric },
    { coupon_list: CouponTemplate[]; youhui_list: { name: string; min_price: Numeric }[] }
  >('/coupon/goods-coupon'),
}
