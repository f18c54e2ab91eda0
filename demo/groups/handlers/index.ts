/*
 * Joins the four handler tables of group buying, from lists to orders, into one list for its
 * subject.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { groupCheckout } from './checkout'
import { groupGoods } from './goods'
import { groupLists } from './lists'
import { groupOrders } from './orders'

export const groupsHandlers: Handlers<typeof ApiTable>[] = [
  groupLists,
  groupGoods,
  groupCheckout,
  groupOrders,
]
