/*
 * Lists the order screens as route records for the router. Each component is a dynamic import, so
 * a screen's module is requested only when its route needs it. Other code navigates by these
 * names, such as 'OrderRefund' from the goods lines and 'Order' after a payment, so a renamed
 * route has to be renamed there as well.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'Order', path: '/order/list', component: () => import('./Order.vue') },
  { name: 'StoreOrder', path: '/order/store', component: () => import('./StoreOrder.vue') },
  { name: 'fyorder', path: '/order/rebate', component: () => import('./fyorder.vue') },
  { name: 'OrderEvaluate', path: '/order/evaluate', component: () => import('./OrderEvaluate.vue') },
  { name: 'ExpressDetail', path: '/order/express', component: () => import('./ExpressDetail.vue') },

  { name: 'OrderDetail', path: '/order/detail', component: () => import('./detail/OrderDetail.vue') },
  { name: 'MsOrderDetail', path: '/order/ms-detail', component: () => import('./detail/MsOrderDetail.vue') },
  { name: 'PtOrderDetail', path: '/order/pt-detail', component: () => import('./detail/PtOrderDetail.vue') },

  { name: 'OrderRefund', path: '/order/refund', component: () => import('./after-sale/OrderRefund.vue') },
  {
    name: 'OrderRefundDetail',
    path: '/order/refund-detail',
    component: () => import('./after-sale/OrderRefundDetail.vue'),
  },
  { name: 'OrderComment', path: '/order/comment', component: () => import('./after-sale/OrderComment.vue') },
] satisfies ScreenRoute[]
