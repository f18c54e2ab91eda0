import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    name: 'Home',
    path: '/',
    alias: '/pages/index/index',
    meta: { menu: true },
    component: () => import('./Home.vue'),
  },
] satisfies RouteRecordRaw[]
