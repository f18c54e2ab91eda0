/*
 * Lists the entries that lead to flash sales, bargains and the member's own records of both, each
 * with its drawing and page.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const campaignsMenu: MenuEntry[] = [
  entry('miaosha', '限时秒杀', 'alarm-clock', '/miaosha/slots'),
  entry('miaosha_order', '秒杀订单', 'receipt-text', '/miaosha/orders'),
  entry('bargain', '好友砍价', 'scissors', '/bargain/list'),
  entry('bargain_order', '我的砍价', 'badge-percent', '/bargain/mine'),
]
