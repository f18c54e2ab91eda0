/*
 * Maps the flash-sale screens to their paths, from the slots to the orders, where `landing` leads
 * after a checkout.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'MiaoSha', path: '/miaosha/slots', component: () => import('./slots/MiaoSha.vue') },
  { name: 'MiaoShaDetails', path: '/miaosha/goods', component: () => import('./goods/MiaoShaDetails.vue') },
  { name: 'MsOrderSubmit', path: '/miaosha/submit', component: () => import('./MsOrderSubmit.vue') },
  { name: 'MsOrder', path: '/miaosha/orders', component: () => import('./MsOrder.vue') },
] satisfies ScreenRoute[]
