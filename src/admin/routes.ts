/*
 * Ties addresses under /admin to the screens for managing orders, goods, categories, comments,
 * users, merchants and withdrawals. Admin and AdminGoods alone carry `menu: true` in their meta.
 * Screens are imported when first opened.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * Shared by AdminComment and AdminMchComment: both addresses load the same component, so only the
 * route tells it which of the two was opened. Keep one loader for both, or a change to one path
 * leaves the other behind.
 */
const comments = () => import('./reviews/CommentList.vue')

export default [
  { name: 'Admin', path: '/admin', meta: { menu: true }, component: () => import('./dashboard/Admin.vue') },
  { name: 'AdminOrder', path: '/admin/orders', component: () => import('./orders/AdminOrder.vue') },
  {
    name: 'AdminGoods',
    path: '/admin/goods',
    meta: { menu: true },
    component: () => import('./goods/AdminGoods.vue'),
  },
  { name: 'AdminCat', path: '/admin/categories', component: () => import('./categories/AdminCat.vue') },
  { name: 'AdminAddCat', path: '/admin/category', component: () => import('./categories/AdminAddCat.vue') },
  { name: 'AdminComment', path: '/admin/comments', component: comments },
  { name: 'AdminMchComment', path: '/admin/merchant-comments', component: comments },
  {
    name: 'AdminCommentDetail',
    path: '/admin/comment',
    component: () => import('./reviews/AdminCommentDetail.vue'),
  },
  { name: 'AdminUser', path: '/admin/users', component: () => import('./users/AdminUser.vue') },
  {
    name: 'AuditMessages',
    path: '/admin/applications',
    component: () => import('./merchants/AuditMessages.vue'),
  },
  {
    name: 'AdminMchDetail',
    path: '/admin/application',
    component: () => import('./merchants/AdminMchDetail.vue'),
  },
  { name: 'AdminCash', path: '/admin/withdrawals', component: () => import('./merchants/AdminCash.vue') },
] satisfies ScreenRoute[]
