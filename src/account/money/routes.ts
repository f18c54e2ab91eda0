/*
 * Ties addresses under /account to the screens for top-ups, balance, logs, rebates and membership.
 * Each component is a function around a dynamic import, so the code of a screen is fetched when
 * its route is first opened, not together with this list.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * `satisfies` checks every entry but leaves the list its inferred type.
 */
export default [
  { name: 'Recharge', path: '/account/recharge', component: () => import('./Recharge.vue') },
  { name: 'RechargeRecord', path: '/account/records', component: () => import('./RechargeRecord.vue') },
  {
    name: 'RechargeRecordDetail',
    path: '/account/record',
    component: () => import('./RechargeRecordDetail.vue'),
  },
  { name: 'AccountBalance', path: '/account/balance', component: () => import('./AccountBalance.vue') },
  { name: 'AccountLog', path: '/account/log', component: () => import('./AccountLog.vue') },
  {
    name: 'AccountMonthSummary',
    path: '/account/months',
    component: () => import('./AccountMonthSummary.vue'),
  },
  {
    name: 'PendingRebateLog',
    path: '/account/pending-rebates',
    component: () => import('./PendingRebateLog.vue'),
  },
  { name: 'RebateLog', path: '/account/rebates', component: () => import('./RebateLog.vue') },
  { name: 'Member', path: '/account/member', component: () => import('./level/Member.vue') },
] satisfies ScreenRoute[]
