/*
 * Gives the router the video screens: two lists and a feed, each component behind a function that
 * imports it on call.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'VgoodsList', path: '/live/video-goods', component: () => import('./VgoodsList.vue') },
  { name: 'VgoodsFeed', path: '/live/feed', component: () => import('./VgoodsFeed.vue') },
  { name: 'VideoList', path: '/live/videos', component: () => import('./VideoList.vue') },
] satisfies ScreenRoute[]
