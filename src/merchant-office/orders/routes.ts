/*
 * Routes for a merchant's orders: four groups of list, detail and refund screens differ in name
 * and path but load the same three components. Sending has one route for all of them, which
 * `useMchOrder` opens by name with the order's id and the kind's `word` in the query.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * Four routes share each of these loaders; the import runs only when one is called, so this table
 * pulls in no screen by itself.
 */
const list = () => import('./MchOrder.vue')
const detail = () => import('./MchOrderDetail.vue')
const refund = () => import('./MchOrderRefund.vue')

/** Each kind of order has three screens of its own; see `mchOrderKinds`. */
export default [
  { name: 'MchOrder', path: '/merchant-office/orders', component: list },
  { name: 'MchOrderDetail', path: '/merchant-office/order', component: detail },
  { name: 'MchOrderRefund', path: '/merchant-office/refund', component: refund },
  { name: 'PtMchOrder', path: '/merchant-office/pt-orders', component: list },
  { name: 'PtMchOrderDetail', path: '/merchant-office/pt-order', component: detail },
  { name: 'PtMchOrderRefund', path: '/merchant-office/pt-refund', component: refund },
  { name: 'MsMchOrder', path: '/merchant-office/ms-orders', component: list },
  { name: 'MsMchOrderDetail', path: '/merchant-office/ms-order', component: detail },
  { name: 'MsMchOrderRefund', path: '/merchant-office/ms-refund', component: refund },
  { name: 'YyMchOrder', path: '/merchant-office/yy-orders', component: list },
  { name: 'YyMchOrderDetail', path: '/merchant-office/yy-order', component: detail },
  { name: 'YyMchOrderRefund', path: '/merchant-office/yy-refund', component: refund },

  { name: 'MchOrderSend', path: '/merchant-office/send', component: () => import('./MchOrderSend.vue') },
] satisfies ScreenRoute[]
