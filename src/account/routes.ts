import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'WebFrame', path: '/account/web', component: () => import('./WebFrame.vue') },
] satisfies RouteRecordRaw[]
