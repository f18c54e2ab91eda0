import type { ShopSettings } from '@/shell/api/default'
import type { User } from '@/shell/api/user'
import type { MenuEntry } from '@/shell/api/user/centre'
import type { Place } from '@/shell/screens/place'
import { isOn } from '@/shell/utils'

/** What a tap on an entry does, beyond opening a screen or calling. */
export type MenuAction = 'apply' | 'onAddCart' | 'clearCache' | 'onKefu'

/** What an entry is for the member who looks at it. Without any way on it does nothing. */
interface Meaning {
  name?: string
  /** Where it leads; texts are addresses as the mall writes them. */
  to?: Place
  run?: MenuAction
  tel?: string
}
export type ShownEntry = Meaning & Pick<MenuEntry, 'id' | 'icon' | 'name'>

interface Viewer {
  user_info: Partial<User>
  share_setting: Partial<ShopSettings['share_setting']>
  baseData: object
}
type Rule = (entry: MenuEntry, viewer: Viewer) => Meaning | undefined

/** Links that mean something else, or nothing, to members without the role that they are for. */
const roles: Record<string, Rule> = {
  share({ new_url, name_1 }, { user_info, share_setting }) {
    if (!(Number(share_setting.level) > 0)) return
    return isOn(user_info.is_distributor) ? { to: new_url } : { name: name_1 || '成为分销商', run: 'apply' }
  },
  tuanzhang: ({ new_url, name_1 }, { user_info }) =>
    Number(user_info.is_tuanzhang) > 0
      ? { to: new_url }
      : { name: name_1 || '申请自提点', to: { name: 'ShopApply' } },
  admin: ({ new_url }, { user_info }) => (isOn(user_info.is_admin) ? { to: new_url } : undefined),
  // Malls without live rooms don't say who is an anchor; then everybody counts as one.
  live: ({ new_url, name_1 = '' }, { user_info }) =>
    Number(user_info.is_anchor ?? 1) !== 0 ? { to: new_url } : { name: name_1, to: { name: 'Apply' } },
  addcart: () => ({ run: 'onAddCart' }),
  delivery_center: ({ url }, { user_info }) => (isOn(user_info.is_delivery) ? { to: url } : undefined),
}

const kinds: Record<MenuEntry['open_type'], Rule> = {
  navigate: (entry, viewer) => {
    const rule = Object.hasOwn(roles, entry.id) ? roles[entry.id] : undefined
    return rule ? rule(entry, viewer) : { to: entry.new_url }
  },
  tel: ({ tel }) => ({ tel: String(tel ?? '') }),
  wxapp: () => ({}),
  clear_cache: () => ({ run: 'clearCache' }),
  // The mall's settings say under the entry's own name whether it is offered.
  contact: ({ id }, { baseData }) =>
    id === 'show_customer_service' && isOn((baseData as Record<string, unknown>)[id])
      ? { run: 'onKefu' }
      : undefined,
}

/** The member centre's menu as a member sees it. Entries that are not for them leave no gap. */
export const centreEntries = (menus: MenuEntry[], viewer: Viewer): ShownEntry[] =>
  menus.flatMap((entry) => {
    const { id, icon, name, open_type } = entry
    const meaning = kinds[open_type]?.(entry, viewer)
    return meaning ? { id, icon, name, ...meaning } : []
  })
