/*
 * Six entries about bills, rebates and cards, which follow accountMenu in both menus. inColour
 * copies each entry before it sets the colour, so this list itself stays as written here.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

const link = (id: string, name: string, drawing: string, new_url: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing, 'd42d17'),
  name,
  new_url,
})

export const walletMenu: MenuEntry[] = [
  link('records', '余额账单', 'receipt-text', '/account/records'),
  link('months', '月度账单', 'chart-column', '/account/months'),
  link('rebates', '返券订单', 'hand-coins', '/order/rebate'),
  link('cards', '我的会员卡', 'id-card', '/account/cards'),
  link('verify', '我的核销卡', 'ticket-check', '/account/verify'),
  link('sv_card', '储值卡', 'credit-card', '/account/sv-card'),
]
