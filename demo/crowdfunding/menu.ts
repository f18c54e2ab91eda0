/*
 * Gives two menu entries, which lead to the crowdfunding list and to its orders.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../state/menu/entry'

export const crowdfundingMenu: MenuEntry[] = [
  entry('crowdfund', '众筹', 'lightbulb', '/crowdfund/list'),
  entry('crowdfund_order', '众筹订单', 'clipboard-pen', '/crowdfund/orders'),
]
