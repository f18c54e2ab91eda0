/*
 * Adds one entry to a menu, which opens the subsidy page.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { icon } from '../mall/state/icons/icon'

export const distributionMenu: MenuEntry[] = [
  {
    id: 'subsidy',
    open_type: 'navigate',
    icon: icon('piggy-bank', 'd42d17'),
    name: '我的补贴',
    new_url: '/distribution/subsidy',
  },
]
