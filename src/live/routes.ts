/*
 * Gives the article screen its path, loaded on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'ArticleDetail', path: '/live/article', component: () => import('./ArticleDetail.vue') },
] satisfies ScreenRoute[]
