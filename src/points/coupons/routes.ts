/*
 * Ties the four coupon screens to their paths under /points. Each component sits behind a dynamic
 * import, so its code is fetched only once its loader is called.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'CouponList', path: '/points/coupons', component: () => import('./CouponList.vue') },
  { name: 'CouponDetail', path: '/points/coupon', component: () => import('./CouponDetail.vue') },
  {
    name: 'CouponExchange',
    path: '/points/coupon-exchange',
    component: () => import('./CouponExchange.vue'),
  },
  { name: 'UserCouponList', path: '/points/my-coupons', component: () => import('./UserCouponList.vue') },
] satisfies ScreenRoute[]
