/*
 * Puts the screens of both games, pond and scratch, into one array. `satisfies` checks the entries
 * against ScreenRoute at compile time and leaves the array its own inferred type.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'PondGame', path: '/points/pond', component: () => import('./pond/PondGame.vue') },
  { name: 'PondRule', path: '/points/pond-rule', component: () => import('./pond/PondRule.vue') },
  { name: 'PondPrizeList', path: '/points/pond-prizes', component: () => import('./pond/PondPrizeList.vue') },
  { name: 'ScratchGame', path: '/points/scratch', component: () => import('./scratch/ScratchGame.vue') },
  {
    name: 'ScratchPrizeList',
    path: '/points/scratch-prizes',
    component: () => import('./scratch/ScratchPrizeList.vue'),
  },
] satisfies ScreenRoute[]
