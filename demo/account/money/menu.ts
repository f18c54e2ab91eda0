/*
 * Lists the menu entries that lead to bills, rebates and cards; each gives `entry` a key, a label,
 * an icon name and a route.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { entry } from '../../mall/state/menu/entry'

export const moneyMenu: MenuEntry[] = [
  entry('records', '余额账单', 'receipt-text', '/account/records'),
  entry('months', '月度账单', 'chart-column', '/account/months'),
  entry('rebates', '返券订单', 'hand-coins', '/order/rebate'),
  entry('cards', '我的会员卡', 'id-card', '/account/cards'),
  entry('verify', '我的核销卡', 'ticket-check', '/account/verify'),
  entry('sv_card', '储值卡', 'credit-card', '/account/sv-card'),
]
