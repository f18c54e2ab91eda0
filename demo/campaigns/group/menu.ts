/*
 * Two entries for the user centre's menu, leading to the group-buy start page and to the member's
 * group orders.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../../mall/state/icons/icon'

export const groupMenu: MenuEntry[] = [
  {
    id: 'pintuan',
    open_type: 'navigate',
    icon: icon('users', 'd42d17'),
    name: '拼团特惠',
    new_url: '/pt/home',
  },
  {
    id: 'pt_order',
    open_type: 'navigate',
    icon: icon('clipboard-list', 'd42d17'),
    name: '拼团订单',
    new_url: '/pt/orders',
  },
]
