/*
 * Bundles the points mall's handlers, sample data, menu, colour and icons into one Subject.
 */
import type { Subject } from '../mall/subject'
import { pointsCoupons } from './handlers/coupons'
import { pointsMall } from './handlers/mall'
import { pointsOrders } from './handlers/orders'
import { signIn } from './handlers/signIn'
import { pointsIcons } from './icons'
import { pointsMenu } from './menu'
import { addPointsSamples } from './samples'

/**
 * The colour is written as bare hex digits, without a leading #.
 */
export const points: Subject = {
  handlers: [pointsMall, pointsOrders, pointsCoupons, signIn],
  samples: addPointsSamples,
  menu: pointsMenu,
  color: '2f72c9',
  icons: pointsIcons,
}
