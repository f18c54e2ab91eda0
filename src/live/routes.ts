import type { ScreenRoute } from '@/routes'

export default [
  { name: 'ArticleDetail', path: '/live/article', component: () => import('./ArticleDetail.vue') },
] satisfies ScreenRoute[]
