import type { MenuEntry } from '../../src/shell/api/user/centre'
import { icon } from '../mall/state/icons/icon'

/** Couriers and clerks are told of their own place only. */
export const workMenu: MenuEntry[] = [
  {
    id: 'delivery_center',
    open_type: 'navigate',
    icon: icon('bike', 'd42d17'),
    name: '配送任务',
    url: '/stores/tasks',
  },
  {
    id: 'clerk',
    open_type: 'navigate',
    icon: icon('scan-line', 'd42d17'),
    name: '门店核销',
    new_url: '/stores/clerk-orders?status=3',
  },
]
