/*
 * A plain table of the screens where merchants apply, change settings and see their own shop; each
 * component is imported only when its loader is called, and `satisfies` checks the entries' shape.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'MchApply', path: '/merchant-office/apply', component: () => import('./MchApply.vue') },
  {
    name: 'SupplierApply',
    path: '/merchant-office/supplier',
    component: () => import('./SupplierApply.vue'),
  },
  { name: 'ShopApply', path: '/merchant-office/pickup-point', component: () => import('./ShopApply.vue') },
  {
    name: 'MchShopSetting',
    path: '/merchant-office/settings',
    component: () => import('./MchShopSetting.vue'),
  },
  { name: 'MchOwnShop', path: '/merchant-office/shop', component: () => import('./MchOwnShop.vue') },
] satisfies ScreenRoute[]
