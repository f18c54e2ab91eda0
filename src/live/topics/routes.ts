/*
 * Gives the router three screens for topics and articles, each loaded through its own import
 * function when needed.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'TopicList', path: '/live/topics', component: () => import('./TopicList.vue') },
  { name: 'Topic', path: '/live/topic', component: () => import('./Topic.vue') },
  { name: 'ArticleList', path: '/live/articles', component: () => import('./ArticleList.vue') },
] satisfies ScreenRoute[]
