/*
 * Ties the names and paths of the distribution screens to their components. Each component stands
 * behind a dynamic import, so importing this table loads none of the screens themselves.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * Four payout routes share this loader and pass nothing else along, so the form can tell them
 * apart only by the current route: renaming one means checking what reads it.
 */
const withdrawal = () => import('./cash/CashWithdrawal.vue')
const records = () => import('./cash/CashRecords.vue')

/**
 * `satisfies` checks the entries against `ScreenRoute` but keeps the array's own inferred type.
 */
export default [
  { name: 'AddShare', path: '/distribution/apply', component: () => import('./AddShare.vue') },
  { name: 'ShareCenter', path: '/distribution/center', component: () => import('./ShareCenter.vue') },
  { name: 'ShareMoney', path: '/distribution/money', component: () => import('./ShareMoney.vue') },
  { name: 'ShareTeam', path: '/distribution/team', component: () => import('./ShareTeam.vue') },
  { name: 'ShareOrder', path: '/distribution/orders', component: () => import('./ShareOrder.vue') },
  { name: 'SubsidyAccount', path: '/distribution/subsidy', component: () => import('./SubsidyAccount.vue') },

  // One form for all that is paid out, and one list; see cash/forms.ts.
  { name: 'Cash', path: '/distribution/cash', component: withdrawal },
  { name: 'SubsidyCash', path: '/distribution/subsidy-cash', component: withdrawal },
  { name: 'ShopCash', path: '/distribution/shop-cash', component: withdrawal },
  { name: 'MchCash', path: '/distribution/mch-cash', component: withdrawal },
  { name: 'CashDetail', path: '/distribution/cash-records', component: records },
  { name: 'SubsidyCashDetail', path: '/distribution/subsidy-records', component: records },
] satisfies ScreenRoute[]
