/*
 * Defines the account's menu entries through one helper, which gives them the same way of opening
 * and the same icon colour. The ids matter beyond this list, since the member centre hides entries
 * by id.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { icon } from '../mall/state/icons/icon'

/**
 * `more` is spread last, so it can add fields such as `name_1` and also replace the defaults.
 */
const link = (id: string, name: string, drawing: string, new_url: string, more?: Partial<MenuEntry>) =>
  ({ id, open_type: 'navigate', icon: icon(drawing, 'd42d17'), name, new_url, ...more }) satisfies MenuEntry

export const accountMenu: MenuEntry[] = [
  link('address', '收货地址', 'map-pin-house', '/stores/addresses'),
  link('phone', '绑定手机号', 'smartphone-user-round', '/account/phone'),
  link('browse', '浏览记录', 'clock', '/account/history'),
  link('addcart', '扫码购', 'scan-barcode', ''),
  link('share', '分销中心', 'hand-coins', '/distribution/center', { name_1: '' }),
  link('tuanzhang', '自提点收益', 'store', '/distribution/shop-cash', { name_1: '' }),
  link('live', '主播中心', 'radio', '/live/centre', { name_1: '申请主播' }),
  link('admin', '商城管理', 'shield-check', '/admin'),
  link('poster', '我的邀请码', 'qr-code', '/account/poster'),
  link('switch', '切换商城', 'repeat', '/stores/switch'),
]
