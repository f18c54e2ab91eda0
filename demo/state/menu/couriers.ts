import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

/** Only couriers are shown the first. */
export const couriersMenu: MenuEntry[] = [
  {
    id: 'delivery_center',
    open_type: 'navigate',
    icon: icon('bike', 'd42d17'),
    name: '配送任务',
    new_url: '/stores/tasks',
  },
]
