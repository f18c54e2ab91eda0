/*
 * Maps the bargain screens to their paths; the dynamic imports keep each screen's code out of the
 * start, and `satisfies` checks the entries without widening the type of the list.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'BargainList', path: '/bargain/list', component: () => import('./BargainList.vue') },
  { name: 'BargainGoods', path: '/bargain/goods', component: () => import('./goods/BargainGoods.vue') },
  {
    name: 'BargainActivity',
    path: '/bargain/activity',
    component: () => import('./activity/BargainActivity.vue'),
  },
  { name: 'BargainOrderList', path: '/bargain/mine', component: () => import('./BargainOrderList.vue') },
  { name: 'BargainRule', path: '/bargain/rule', component: () => import('./BargainRule.vue') },
] satisfies ScreenRoute[]
