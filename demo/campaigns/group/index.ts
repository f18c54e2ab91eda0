/*
 * Joins the handlers, samples, menu, colour and icons of group buying into the one Subject object
 * through which the mall gets them.
 */
import type { Subject } from '../../mall/subject'
import { groupCheckout } from './handlers/checkout'
import { groupGoods } from './handlers/goods'
import { groupLists } from './handlers/lists'
import { groupOrders } from './handlers/orders'
import { groupIcons } from './icons'
import { groupMenu } from './menu'
import { addGroupSamples } from './samples'

export const group: Subject = {
  handlers: [groupLists, groupGoods, groupCheckout, groupOrders],
  samples: addGroupSamples,
  menu: groupMenu,
  color: '7a55cf',
  icons: groupIcons,
}
