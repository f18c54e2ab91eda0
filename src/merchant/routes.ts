import type { ScreenRoute } from '@/shell/router'

export default [
  // By this very path a merchant's own bar knows which of its entries is shown.
  { name: 'MchShop', path: '/mch/shop/shop', component: () => import('./shop/MchShop.vue') },
  { name: 'MchShopCat', path: '/merchant/categories', component: () => import('./shop/MchShopCat.vue') },
  { name: 'MchShopSummary', path: '/merchant/info', component: () => import('./shop/MchShopSummary.vue') },
  { name: 'shopRegion', path: '/merchant/nearby', component: () => import('./region/shopRegion.vue') },
  { name: 'MchShopList', path: '/merchant/list', component: () => import('./MchShopList.vue') },
] satisfies ScreenRoute[]
