/*
 * Lists the screens for anchors, from applying to orders and cash, as routes. Each component is a
 * function around its own import, so listing a screen here doesn't load its code.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'Apply', path: '/live/apply', component: () => import('./Apply.vue') },
  { name: 'RealNameVerify', path: '/live/real-name', component: () => import('./RealNameVerify.vue') },
  { name: 'AnchorCenter', path: '/live/centre', component: () => import('./AnchorCenter.vue') },
  { name: 'AnchorRoomList', path: '/live/anchor-rooms', component: () => import('./AnchorRoomList.vue') },
  {
    name: 'AnchorGoods',
    path: '/lives/admin/goods-list/goods-list',
    component: () => import('./AnchorGoods.vue'),
  },
  {
    name: 'AnchorShareList',
    path: '/lives/admin/share-list/share-list',
    component: () => import('./AnchorShareList.vue'),
  },
  { name: 'AnchorOrderList', path: '/live/anchor-orders', component: () => import('./AnchorOrderList.vue') },
  {
    name: 'AnchorCashApply',
    path: '/live/cash',
    // This page and the one for cash details stand in the distribution folder, so moving either
    // there breaks its import here.
    component: () => import('@/distribution/cash/CashWithdrawal.vue'),
  },
  {
    name: 'LiveCashDetail',
    path: '/lives/admin/cash-detail/cash-detail',
    component: () => import('@/distribution/cash/CashRecords.vue'),
  },
] satisfies ScreenRoute[]
