/*
 * Routes the home path and the page path to their screens.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  {
    name: 'Home',
    path: '/',
    meta: { menu: true },
    // Being a function, it loads no screen code until called.
    component: () => import('./Home.vue'),
  },
  { name: 'DiyPage', path: '/home/page', component: () => import('./DiyPage.vue') },
] satisfies ScreenRoute[]
