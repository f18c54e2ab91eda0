import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    name: 'Home',
    path: '/',
    alias: '/pages/index/index',
    meta: { menu: true },
    component: () => import('./Home.vue'),
  },
  { name: 'DiyPage', path: '/home/page', component: () => import('./DiyPage.vue') },
] satisfies RouteRecordRaw[]
