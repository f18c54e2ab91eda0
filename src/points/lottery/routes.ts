/*
 * Ties the lottery screens to paths that don't always echo their names: LotteryDetail is at
 * /points/lottery-entry, while LotteryPrizeList is at /points/lottery-entries, which differs only
 * by its plural.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'LotteryIndex', path: '/points/lottery', component: () => import('./LotteryIndex.vue') },
  { name: 'LotteryGoods', path: '/points/lottery-goods', component: () => import('./LotteryGoods.vue') },
  { name: 'LotteryDetail', path: '/points/lottery-entry', component: () => import('./LotteryDetail.vue') },
  { name: 'LuckyCode', path: '/points/lucky-codes', component: () => import('./LuckyCode.vue') },
  {
    name: 'LotteryPrizeList',
    path: '/points/lottery-entries',
    component: () => import('./LotteryPrizeList.vue'),
  },
] satisfies ScreenRoute[]
