/*
 * Connects the checkout's paths to the screens that serve them. Each component is a dynamic
 * import, so the code of a screen is loaded when its route is first opened, not with this table.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * `satisfies` checks the entries without widening the array's type to ScreenRoute[].
 */
export default [
  { name: 'CartTab', path: '/checkout/cart', meta: { menu: true }, component: () => import('./CartTab.vue') },
  { name: 'OnlineCart', path: '/checkout/online-cart', component: () => import('./OnlineCart.vue') },
  { name: 'OfflineCart', path: '/checkout/offline-cart', component: () => import('./OfflineCart.vue') },
  { name: 'OrderSubmit', path: '/checkout/submit', component: () => import('./OrderSubmit.vue') },
  {
    name: 'OfflineOrderSubmit',
    path: '/checkout/offline-submit',
    component: () => import('./OfflineOrderSubmit.vue'),
  },
  { name: 'NewOrderSubmit', path: '/checkout/new-submit', component: () => import('./NewOrderSubmit.vue') },
  { name: 'ScanCodePay', path: '/checkout/pay-shop', component: () => import('./ScanCodePay.vue') },
] satisfies ScreenRoute[]
