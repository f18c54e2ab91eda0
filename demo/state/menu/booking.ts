/*
 * Two entries, for booking a service and for its orders. They stand between games and
 * crowdfunding, in the full menu only.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

export const bookingMenu: MenuEntry[] = [
  {
    id: 'book',
    open_type: 'navigate',
    icon: icon('calendar-check'),
    name: '预约服务',
    new_url: '/book/list',
  },
  {
    id: 'book_order',
    open_type: 'navigate',
    icon: icon('calendar-clock'),
    name: '预约订单',
    new_url: '/book/orders',
  },
]
