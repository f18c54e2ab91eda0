/*
 * Lists the two crowdfunding entries of the member's menu, projects and orders, each with its
 * page.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { entry } from '../../mall/state/menu/entry'

export const crowdfundMenu: MenuEntry[] = [
  entry('crowdfund', '众筹', 'lightbulb', '/crowdfund/list'),
  entry('crowdfund_order', '众筹订单', 'clipboard-pen', '/crowdfund/orders'),
]
