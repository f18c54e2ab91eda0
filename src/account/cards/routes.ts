/*
 * Maps the addresses of the card and verification screens to their components. Each component is
 * imported by a function, so its code is fetched only when the router calls for that screen.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * `satisfies` checks every entry against `ScreenRoute` yet keeps the type inferred from the list.
 */
export default [
  { name: 'UserCardList', path: '/account/cards', component: () => import('./UserCardList.vue') },
  { name: 'UserCardDetail', path: '/account/card', component: () => import('./UserCardDetail.vue') },
  {
    name: 'UserCardConfirm',
    path: '/account/card-confirm',
    component: () => import('./UserCardConfirm.vue'),
  },
  { name: 'SvCard', path: '/account/sv-card', component: () => import('./SvCard.vue') },
  { name: 'Verify', path: '/account/verify', component: () => import('./Verify.vue') },
  { name: 'VerifyUsed', path: '/account/verify-used', component: () => import('./VerifyUsed.vue') },
  { name: 'VerifyCode', path: '/account/verify-code', component: () => import('./VerifyCode.vue') },
  { name: 'VerifyLog', path: '/account/verify-log', component: () => import('./VerifyLog.vue') },
] satisfies ScreenRoute[]
