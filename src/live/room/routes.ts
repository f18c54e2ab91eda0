/*
 * Gives a room's two views a path each; their code loads on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'Live', path: '/live/room', component: () => import('./Live.vue') },
  { name: 'LiveContent', path: '/lives/live/live-content', component: () => import('./LiveContent.vue') },
] satisfies ScreenRoute[]
