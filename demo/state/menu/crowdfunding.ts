/*
 * Two entries, the projects and their orders, which end the campaigns and games of the full menu,
 * just before mallMenu.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

const entry = (id: string, name: string, drawing: string, new_url: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing),
  name,
  new_url,
})

export const crowdfundingMenu: MenuEntry[] = [
  entry('crowdfund', '众筹', 'lightbulb', '/crowdfund/list'),
  entry('crowdfund_order', '众筹订单', 'clipboard-pen', '/crowdfund/orders'),
]
