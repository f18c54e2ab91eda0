/*
 * Ties the screens for posts to their paths and loads each one when it is opened; of these, the
 * board alone sets `menu`.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'PostsBoard',
    path: '/community/board',
    meta: { menu: true },
    component: () => import('./PostsBoard.vue'),
  },
  { name: 'PostsFeed', path: '/community/my-posts', component: () => import('./PostsFeed.vue') },
  { name: 'Posts', path: '/community/write', component: () => import('./Posts.vue') },
  { name: 'PostsReport', path: '/community/report', component: () => import('./PostsReport.vue') },
] satisfies ScreenRoute[]
