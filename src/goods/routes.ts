import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    name: 'GoodsDetail',
    path: '/goods/detail',
    alias: '/pages/goods/goods',
    component: () => import('./GoodsDetail.vue'),
  },
] satisfies RouteRecordRaw[]
