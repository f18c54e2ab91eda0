/*
 * Registers the screens for favourites and browsing history, their components imported on demand.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'Favorite', path: '/account/favorites', component: () => import('./Favorite.vue') },
  { name: 'BrowseHistory', path: '/account/history', component: () => import('./BrowseHistory.vue') },
] satisfies ScreenRoute[]
