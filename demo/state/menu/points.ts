import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

/**
 * The drawing comes last here, after the address. All four are strings, so an entry copied from
 * another menu with its own order would compile and show the wrong things.
 */
const entry = (id: string, name: string, new_url: string, drawing: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing, 'd42d17'),
  name,
  new_url,
})

export const pointsMenu: MenuEntry[] = [
  entry('integral', '积分商城', '/points/mall', 'coins'),
  entry('integral-order', '积分订单', '/points/orders', 'clipboard-check'),
  entry('sign-in', '每日签到', '/points/sign-in', 'calendar-check'),
  entry('coupon-list', '领券中心', '/points/coupons', 'ticket-percent'),
  entry('user-coupon', '我的优惠券', '/points/my-coupons', 'ticket'),
]
