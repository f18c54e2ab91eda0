/*
 * Gives the two customer-service screens a path each, both loaded on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'ServiceChat', path: '/live/chat', component: () => import('./ServiceChat.vue') },
  { name: 'Kefu', path: '/live/service', component: () => import('./Kefu.vue') },
] satisfies ScreenRoute[]
