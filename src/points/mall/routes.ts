/*
 * Lists the screens of the points mall as route records. Each component sits behind an `import()`
 * function, so its code is fetched only when that function is called.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * `satisfies` checks each record against ScreenRoute while the array keeps its own inferred type.
 */
export default [
  { name: 'IntegralIndex', path: '/points/mall', component: () => import('./IntegralIndex.vue') },
  {
    name: 'ExchangeGoodsDetail',
    path: '/points/goods',
    component: () => import('./ExchangeGoodsDetail.vue'),
  },
  {
    name: 'IntegralOrderSubmit',
    path: '/points/submit',
    component: () => import('./IntegralOrderSubmit.vue'),
  },
  { name: 'IntegralOrderList', path: '/points/orders', component: () => import('./IntegralOrderList.vue') },
  { name: 'IntegralDetail', path: '/points/records', component: () => import('./IntegralDetail.vue') },
  { name: 'IntegralExplain', path: '/points/explain', component: () => import('./IntegralExplain.vue') },
  { name: 'ExchangeLog', path: '/points/exchanges', component: () => import('./ExchangeLog.vue') },
] satisfies ScreenRoute[]
