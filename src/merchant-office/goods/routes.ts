/*
 * Gives the router a merchant's goods list and the goods editor, each imported when its function
 * is called.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'MchGoods', path: '/merchant-office/goods', component: () => import('./MchGoods.vue') },
  {
    name: 'AdminAddGoods',
    path: '/merchant-office/goods-editor',
    component: () => import('./editor/AdminAddGoods.vue'),
  },
] satisfies ScreenRoute[]
