/*
 * Route records for the courier's screens: the task hall, one delivery, the list of deliveries and
 * a delivery's log. Each component is imported when its function is called.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'TaskHall', path: '/stores/tasks', component: () => import('./TaskHall.vue') },
  { name: 'DeliveryOrder', path: '/stores/delivery', component: () => import('./DeliveryOrder.vue') },
  { name: 'DeliveryList', path: '/stores/deliveries', component: () => import('./DeliveryList.vue') },
  {
    name: 'DeliveryInfoLog',
    path: '/delivery/delivery_info_log/delivery_info_log',
    component: () => import('./DeliveryInfoLog.vue'),
  },
] satisfies ScreenRoute[]
