/*
 * Ties addresses under /crowdfund to the screens from the list of projects through a project and
 * its checkout to the orders and their delivery. Each is imported when first opened;
 * CrowdfundOrderList is where the checkout lands.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'CrowdfundList', path: '/crowdfund/list', component: () => import('./list/CrowdfundList.vue') },
  {
    name: 'CrowdfundDetail',
    path: '/crowdfund/project',
    component: () => import('./detail/CrowdfundDetail.vue'),
  },
  {
    name: 'CrowdfundOrderSubmit',
    path: '/crowdfund/submit',
    component: () => import('./CrowdfundOrderSubmit.vue'),
  },
  {
    name: 'CrowdfundOrderList',
    path: '/crowdfund/orders',
    component: () => import('./orders/CrowdfundOrderList.vue'),
  },
  {
    name: 'CrowdfundExpressDetail',
    path: '/crowdfund/express',
    component: () => import('./orders/CrowdfundExpressDetail.vue'),
  },
] satisfies ScreenRoute[]
