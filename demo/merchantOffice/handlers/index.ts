/*
 * Gathers the six handler tables of the merchants' office into one array; they stay separate
 * objects and are not merged here.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { applying } from './applying'
import { officeGoods } from './goods'
import { goodsEditor } from './goodsEditor'
import { money } from './money'
import { orders } from './orders'
import { settings } from './settings'

export const merchantOfficeHandlers: Handlers<typeof ApiTable>[] = [
  applying,
  settings,
  money,
  officeGoods,
  goodsEditor,
  orders,
]
