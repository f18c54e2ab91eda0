/*
 * Route records for the points order and the clerk's order list, each component imported on
 * demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'IntegralOrderDetail',
    path: '/stores/points-order',
    component: () => import('./IntegralOrderDetail.vue'),
  },
  { name: 'ClerkOrderList', path: '/stores/clerk-orders', component: () => import('./ClerkOrderList.vue') },
] satisfies ScreenRoute[]
