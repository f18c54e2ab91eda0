/*
 * Lists the menu entries that lead to nearby merchants, all merchants and pickup points.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const merchantMenu: MenuEntry[] = [
  entry('nearby', '附近商家', 'map-pinned', '/merchant/nearby'),
  entry('merchants', '全部商家', 'store', '/merchant/list'),
  entry('pickup', '自提点', 'package-check', '/stores/pickup'),
]
