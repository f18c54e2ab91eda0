/*
 * Gives the two envelope screens their names and paths, each loaded through its own import.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'FxhbIndex', path: '/points/envelope', component: () => import('./FxhbIndex.vue') },
  { name: 'FxhbDetail', path: '/points/envelope-detail', component: () => import('./FxhbDetail.vue') },
] satisfies ScreenRoute[]
