import type { MenuEntry } from '../../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

/** A line of the member centre's menu that opens a screen. Its colour is that of its subject. */
export const entry = (id: string, name: string, drawing: string, new_url: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing),
  name,
  new_url,
})
