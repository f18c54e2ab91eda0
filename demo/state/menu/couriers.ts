/*
 * One entry, which opens the clerk's orders with status 3 in its address; both menus have it.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

export const couriersMenu: MenuEntry[] = [
  {
    id: 'clerk',
    open_type: 'navigate',
    icon: icon('scan-line', 'd42d17'),
    name: '门店核销',
    new_url: '/stores/clerk-orders?status=3',
  },
]
