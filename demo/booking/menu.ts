/*
 * Lists the two booking entries for the user centre, each with its path.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const bookingMenu: MenuEntry[] = [
  entry('book', '预约服务', 'calendar-check', '/book/list'),
  entry('book_order', '预约订单', 'calendar-clock', '/book/orders'),
]
