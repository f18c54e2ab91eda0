/*
 * Gives the list of live rooms its path, loaded on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'LiveList', path: '/live/rooms', component: () => import('./LiveList.vue') },
] satisfies ScreenRoute[]
