import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'ArticleDetail', path: '/live/article', component: () => import('./ArticleDetail.vue') },
] satisfies RouteRecordRaw[]
