/*
 * Gives the router the merchant's money screens: the account, settlements, the cash log and the
 * pay code. Each component has an import function, so its code can load separately.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'MchAccount', path: '/merchant-office/assets', component: () => import('./MchAccount.vue') },
  {
    name: 'MchSettleDetail',
    path: '/merchant-office/settlements',
    component: () => import('./MchSettleDetail.vue'),
  },
  { name: 'MchCashLog', path: '/merchant-office/cash-log', component: () => import('./MchCashLog.vue') },
  { name: 'MchPayCode', path: '/merchant-office/pay-code', component: () => import('./MchPayCode.vue') },
] satisfies ScreenRoute[]
