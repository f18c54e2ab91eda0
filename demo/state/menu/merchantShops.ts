/*
 * Three entries for finding merchants and pickup points. They follow the entries for work in the
 * full menu and are left out of the short one.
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

export const merchantShopsMenu: MenuEntry[] = [
  entry('nearby', '附近商家', 'map-pinned', '/merchant/nearby'),
  entry('merchants', '全部商家', 'store', '/merchant/list'),
  entry('pickup', '自提点', 'package-check', '/stores/pickup'),
]
