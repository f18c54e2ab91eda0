/*
 * Registers the member centre's screen, whose component is imported on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'User', path: '/account/centre', meta: { menu: true }, component: () => import('./User.vue') },
] satisfies ScreenRoute[]
