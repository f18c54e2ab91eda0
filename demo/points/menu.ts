/*
 * Lists the points mall's entries for the menu of the user centre, each built by entry.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

/**
 * No two entries share a first argument or a path.
 */
export const pointsMenu: MenuEntry[] = [
  entry('integral', '积分商城', 'coins', '/points/mall'),
  entry('integral-order', '积分订单', 'clipboard-check', '/points/orders'),
  entry('sign-in', '每日签到', 'calendar-check', '/points/sign-in'),
  entry('coupon-list', '领券中心', 'ticket-percent', '/points/coupons'),
  entry('user-coupon', '我的优惠券', 'ticket', '/points/my-coupons'),
]
