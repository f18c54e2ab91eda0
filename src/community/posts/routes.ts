import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'PostsBoard',
    path: '/community/board',
    meta: { menu: true },
    component: () => import('./PostsBoard.vue'),
  },
  { name: 'PostsFeed', path: '/community/my-posts', component: () => import('./PostsFeed.vue') },
] satisfies ScreenRoute[]
