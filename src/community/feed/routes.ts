/*
 * Lists the feed's four screens for the router; each component is imported only when its route is
 * first visited.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'Weitao',
    path: '/weitao/index/index',
    meta: { menu: true },
    component: () => import('./Weitao.vue'),
  },
  {
    name: 'WeitaoDetails',
    path: '/weitao/details/details',
    // `shareMessage` writes the path above into links, so changing it breaks those already sent.
    component: () => import('./WeitaoDetails.vue'),
  },
  {
    name: 'weitaoSearchList',
    path: '/weitao/search_list/search_list',
    component: () => import('./weitaoSearchList.vue'),
  },
  { name: 'WeitaoUser', path: '/weitao/my_conter/my_conter', component: () => import('./WeitaoUser.vue') },
] satisfies ScreenRoute[]
