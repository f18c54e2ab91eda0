import type { Numeric } from '../entry'

/** An entry of the member centre's menu. */
export interface MenuEntry {
  /** What it is for; some ids have rules of their own. */
  id: string
  /** "navigate" is a link, "wxapp" does nothing here, "contact" and "clear_cache" are actions. */
  open_type: 'navigate' | 'tel' | 'wxapp' | 'clear_cache' | 'contact'
  icon: string
  name: string
  /** What it is called while the member doesn't have the role that it is for. */
  name_1?: string
  /** Where a link leads. */
  new_url?: string
  url?: string
  tel?: Numeric
}

/** The member centre, and all that a member has. */
export const centre = {}
