/*
 * Lists the goods screens for the router, each behind a dynamic import that runs only when its
 * loader is called; the category and quick-buy entries also carry `meta.menu`.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'GoodsDetail',
    path: '/goods/detail',
    component: () => import('./GoodsDetail.vue'),
  },
  { name: 'List', path: '/goods/list', component: () => import('./List.vue') },
  { name: 'Search', path: '/goods/search', component: () => import('./search/Search.vue') },
  { name: 'Cat', path: '/goods/cat', meta: { menu: true }, component: () => import('./cat/Cat.vue') },
  {
    name: 'QuickBuy',
    path: '/goods/quick-buy',
    meta: { menu: true },
    component: () => import('./quick/QuickBuy.vue'),
  },
] satisfies ScreenRoute[]
