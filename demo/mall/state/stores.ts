/*
 * Sets up the three stores of the mall, each with its settings, its bottom menu, a category layout
 * and a place on the map. `settings` holds what the stores have in common and lets each replace
 * single values, while `menu` turns short rows into navigation entries in the store's colour.
 * `createStores` makes new store objects at each call, though the sharing texts inside them are
 * the same imported ones.
 */
import type { Navbar, NavEntry, ShopSettings } from '../../../src/shell/api/default'
import { waitingGround } from '../../distribution/icons'
import { shareLevels, shareTexts, wording } from '../../distribution/state/texts'
import { allIcons } from './icons'
import { icon } from './icons/icon'

/** A mall store: its settings and its menu. Its categories say themselves where they are sold. */
export interface MallStore {
  id: number
  settings: ShopSettings
  navbar: Navbar
  /** Which of its layouts the category screen shows, 1 to 8. */
  cat_style: number
  longitude: number
  latitude: number
}

/**
 * `color` comes without "#", since `icon` is given it bare; the sign is put in front for
 * `active_color`. An entry's text and icon are grey until it is the active one.
 */
const menu = (color: string, entries: [text: string, path: string, drawing: string][]): Navbar => ({
  navs: entries.map(([text, path, drawing]): NavEntry => ({
    url: path,
    new_url: path,
    text,
    icon: icon(drawing, '6b6f76'),
    active_icon: icon(drawing, color),
    color: '#6b6f76',
    active_color: `#${color}`,
  })),
})

function settings(
  id: number,
  name: string,
  logo: string,
  share_condition: number,
  more: Partial<ShopSettings['store']>,
): ShopSettings {
  // `more` is spread last and replaces whole values without merging them: a store that gives
  // `option` must name both ids in it, as store 3 does. The id also ends the phone number,
  // 400-800-0001 for store 1, and picks the share levels, so a new store needs an entry in
  // `shareLevels`.
  return {
    name,
    store: {
      id,
      name,
      logo,
      contact_tel: `400-800-000${id}`,
      copyright_pic_url: logo,
      option: { client_service_id: 1, client_privacy_id: 2 },
      client_shop_select_module: 'all',
      is_sales: 1,
      is_comment: 1,
      is_member_price: 1,
      is_share_price: 1,
      is_bind_mobile: 0,
      is_weitao_index: 0,
      kefu_setting: { is_open: 1 },
      share_custom_data: wording,
      pic_url_1: '/pictures/handshake.svg?w=780&h=300&ground=coral&text=+',
      pic_url_2: waitingGround,
      ios_url: 'itms-apps://mall.example/app',
      android_url: 'market://details?id=mall.example',
      ...more,
    },
    share_setting: { ...shareTexts, level: shareLevels[id]!, share_condition },
    show_customer_service: 1,
    wxapp_img: allIcons(),
  }
}

/**
 * The first colour given to `menu` is the store's own, and the `share_condition` is the number
 * after the logo. What a store leaves out stays at the defaults in `settings`.
 */
export const createStores = (): MallStore[] => [
  {
    id: 1,
    settings: settings(1, '拾光生活', '/pictures/shopping-bags.svg?ground=coral', 1, {
      is_buy_level: 1,
      agreement_text: '欢迎来到拾光生活！我们非常重视您的个人信息和隐私保护。',
    }),
    navbar: menu('d42d17', [
      ['首页', '/', 'house'],
      ['分类', '/goods/cat', 'layout-grid'],
      ['快买', '/goods/quick-buy', 'zap'],
      ['购物车', '/checkout/cart', 'shopping-cart'],
      ['我的', '/account/centre', 'user-round'],
    ]),
    cat_style: 8,
    longitude: 112.46403,
    latitude: 34.61866,
  },
  {
    id: 2,
    settings: settings(2, '青禾生鲜', '/pictures/leafy-green.svg?ground=mint', 0, {
      client_shop_select_module: 'shop',
      is_bind_mobile: 1,
    }),
    navbar: menu('21a365', [
      ['首页', '/', 'house'],
      ['选菜', '/goods/cat', 'salad'],
      ['社群', '/community/board', 'messages-square'],
      ['菜篮', '/checkout/cart', 'shopping-basket'],
      ['我的', '/account/centre', 'user-round'],
    ]),
    cat_style: 6,
    longitude: 113.62493,
    latitude: 34.74725,
  },
  {
    id: 3,
    settings: settings(3, '山野集', '/pictures/tent.svg?ground=sand', 2, {
      copyright_text: '山野集 · 从山里来',
      copyright_url: '/account/about',
      client_shop_select_module: 'city',
      option: { client_service_id: 0, client_privacy_id: 0 },
      is_weitao_index: 1,
    }),
    navbar: menu('b4763a', [
      ['微淘', '/weitao/index/index', 'sprout'],
      ['集市', '/', 'tent-tree'],
      ['品类', '/goods/cat', 'layout-list'],
      ['购物车', '/checkout/cart', 'shopping-cart'],
      ['换店', '/stores/switch', 'store'],
      ['我的', '/account/centre', 'user-round'],
    ]),
    cat_style: 1,
    longitude: 108.93984,
    latitude: 34.34127,
  },
]
