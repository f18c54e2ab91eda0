/*
 * Maps the paths under /pt to the screens of group buying. Each component is a dynamic import, so
 * its code loads only once it is needed, and `satisfies` checks the entries without widening their
 * type.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'PtIndex', path: '/pt/home', component: () => import('./PtIndex.vue') },
  { name: 'PtSearch', path: '/pt/search', component: () => import('./PtSearch.vue') },
  { name: 'PtDetail', path: '/pt/goods', component: () => import('./goods/PtDetail.vue') },
  { name: 'PtComment', path: '/pt/comments', component: () => import('./PtComment.vue') },
  { name: 'PtGroupDetail', path: '/pt/group', component: () => import('./page/PtGroupDetail.vue') },
  { name: 'PtOrderSubmit', path: '/pt/submit', component: () => import('./PtOrderSubmit.vue') },
  { name: 'PtOrder', path: '/pt/orders', component: () => import('./PtOrder.vue') },
] satisfies ScreenRoute[]
