/*
 * Gives the sign-in calendar its route, with code loaded on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'SignInCalendar', path: '/points/sign-in', component: () => import('./SignInCalendar.vue') },
] satisfies ScreenRoute[]
