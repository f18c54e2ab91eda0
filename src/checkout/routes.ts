import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'CartTab', path: '/checkout/cart', meta: { menu: true }, component: () => import('./CartTab.vue') },
  { name: 'OnlineCart', path: '/checkout/online-cart', component: () => import('./OnlineCart.vue') },
  { name: 'OfflineCart', path: '/checkout/offline-cart', component: () => import('./OfflineCart.vue') },
] satisfies RouteRecordRaw[]
