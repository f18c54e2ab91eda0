/*
 * Holds the store that a mall starts with: its settings and its navigation bar. createState calls
 * createStores, and each call builds new objects, so a change in one mall does not reach another.
 */
import type { Navbar, NavEntry, ShopSettings } from '../../src/shell/api/default'

/**
 * `icon('house', '8b8f96')` gives `/pictures/icons/house.svg?color=8b8f96`. The colour goes
 * without its #, which would begin the address's fragment.
 */
const icon = (name: string, color?: string) => `/pictures/icons/${name}.svg${color ? `?color=${color}` : ''}`

/**
 * Both icons share one drawing, and their colours repeat color and active_color, so change them
 * together.
 */
function menuEntry(text: string, path: string, drawing: string): NavEntry {
  return {
    url: path,
    new_url: path,
    text,
    icon: icon(drawing, '8b8f96'),
    active_icon: icon(drawing, 'f0503c'),
    color: '#8b8f96',
    active_color: '#f0503c',
  }
}

/** A mall store: its settings and its menu. */
export interface MallStore {
  /**
   * The same number as settings.store.id.
   */
  id: number
  settings: ShopSettings
  navbar: Navbar
}

export const createStores = (): MallStore[] => [
  {
    id: 1,
    settings: {
      store: {
        id: 1,
        name: '拾光生活',
        logo: '/pictures/shopping-bags.svg?ground=coral',
        contact_tel: '400-800-0001',
        copyright_pic_url: '/pictures/shopping-bags.svg?ground=coral',
        option: { client_service_id: 1, client_privacy_id: 2 },
        client_shop_select_module: 'all',
        is_sales: 1,
        is_comment: 1,
        is_member_price: 1,
        is_share_price: 1,
        is_bind_mobile: 0,
        is_weitao_index: 0,
        kefu_setting: { is_open: 1 },
      },
      share_setting: { level: 3 },
      wxapp_img: {
        store: {
          video_play: { url: icon('circle-play', 'ffffff') },
          close2: { url: icon('circle-x', 'ffffff') },
        },
      },
    },
    navbar: {
      navs: [menuEntry('首页', '/', 'house')],
    },
  },
]
