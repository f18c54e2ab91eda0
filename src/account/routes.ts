import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'AuthLogin', path: '/account/login', component: () => import('./login/AuthLogin.vue') },
  { name: 'WebFrame', path: '/account/web', component: () => import('./WebFrame.vue') },
] satisfies RouteRecordRaw[]
