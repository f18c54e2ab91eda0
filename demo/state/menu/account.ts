/*
 * Builds the two lists between which the member centre's menu stands: accountMenu opens it and
 * mallMenu closes it. index.ts puts both into the full menu and the short one. Entries that lead
 * to a page are made by `link`; the others are written out with an open_type of their own.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

/**
 * `more` is spread last, so it can add a field such as name_1 and also replace one set before it.
 */
const link = (id: string, name: string, drawing: string, new_url: string, more?: Partial<MenuEntry>) =>
  ({ id, open_type: 'navigate', icon: icon(drawing, 'd42d17'), name, new_url, ...more }) satisfies MenuEntry

/**
 * index.ts takes this list as it is, while the others pass through inColour.
 */
export const accountMenu: MenuEntry[] = [
  link('address', '收货地址', 'map-pin-house', '/stores/addresses'),
  link('browse', '浏览记录', 'clock', '/account/history'),
  link('addcart', '扫码购', 'scan-barcode', ''),
  link('share', '分销中心', 'hand-coins', '/distribution/center', { name_1: '' }),
  link('tuanzhang', '自提点收益', 'store', '/distribution/shop-cash', { name_1: '' }),
  link('live', '主播中心', 'radio', '/live/centre', { name_1: '申请主播' }),
  link('admin', '商城管理', 'shield-check', '/admin'),
  link('poster', '我的邀请码', 'qr-code', '/account/poster'),
  link('switch', '切换商城', 'repeat', '/stores/switch'),
]

/** What closes the menu, after the entries of all features. */
export const mallMenu: MenuEntry[] = [
  link('about', '关于我们', 'info', '/account/about'),
  link('download', '下载App', 'smartphone', '/account/download'),
  // The walking game, which other apps of the mall have.
  link('step', '步数挑战', 'footprints', '/step/index/index'),
  { id: 'wxapp', open_type: 'wxapp', icon: icon('badge-check', 'd42d17'), name: '正品保障' },
  { id: 'tel', open_type: 'tel', icon: icon('phone', 'd42d17'), name: '联系电话', tel: '400-800-0001' },
  { id: 'show_customer_service', open_type: 'contact', icon: icon('headset', 'd42d17'), name: '在线客服' },
  { id: 'clear_cache', open_type: 'clear_cache', icon: icon('brush-cleaning', 'd42d17'), name: '清除缓存' },
]
