/*
 * Maps the booking screens to their paths, each loaded by a dynamic import when it is first
 * needed.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'BookList', path: '/book/list', component: () => import('./BookList.vue') },
  { name: 'BookDetails', path: '/book/goods', component: () => import('./BookDetails.vue') },
  { name: 'BookSubmit', path: '/book/submit', component: () => import('./BookSubmit.vue') },
  { name: 'BookOrder', path: '/book/orders', component: () => import('./order/BookOrder.vue') },
  { name: 'BookOrderDetail', path: '/book/order', component: () => import('./order/BookOrderDetail.vue') },
  {
    name: 'BookComment',
    path: '/book/comment',
    // Shared with the after-sale screens of orders; the comment button of a booking opens it by
    // name with the booking's `id`.
    component: () => import('@/order/after-sale/OrderComment.vue'),
  },
  { name: 'BookWriteOff', path: '/book/write-off', component: () => import('./order/BookWriteOff.vue') },
] satisfies ScreenRoute[]
