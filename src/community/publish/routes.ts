/*
 * Ties the screen for writing a post and its two pickers to paths, each loaded when it is opened.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'WeitaoPublish', path: '/community/publish', component: () => import('./WeitaoPublish.vue') },
  { name: 'GoodsPicker', path: '/community/goods', component: () => import('./GoodsPicker.vue') },
  { name: 'TopicPicker', path: '/community/topics', component: () => import('./TopicPicker.vue') },
] satisfies ScreenRoute[]
