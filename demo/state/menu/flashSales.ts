/*
 * Four entries, two for flash sales and two for bargains. index.ts gives them one colour with
 * group buying, and the short menu goes without them.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

const entry = (id: string, name: string, drawing: string, new_url: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing, 'd42d17'),
  name,
  new_url,
})

export const flashSalesMenu: MenuEntry[] = [
  entry('miaosha', '限时秒杀', 'alarm-clock', '/miaosha/slots'),
  entry('miaosha_order', '秒杀订单', 'receipt-text', '/miaosha/orders'),
  entry('bargain', '好友砍价', 'scissors', '/bargain/list'),
  entry('bargain_order', '我的砍价', 'badge-percent', '/bargain/mine'),
]
