import type { Navbar } from '../api/default'
import { listOf } from '../utils'

/** Screens that the app doesn't have. */
const filter_menus = ['contact', 'wxapp', '/step/index/index', '/live/live/live']

/** The entries of the bottom menu, as the mall's staff arranged it, each with the address that it opens. */
export const menuEntries = (navs: Navbar['navs']) =>
  listOf(navs)
    .filter(({ url }) => !filter_menus.includes(url))
    .map((entry) => ({ ...entry, address: entry.url === 'web' ? entry.params?.web : entry.new_url }))
