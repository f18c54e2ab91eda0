/*
 * Joins the three handler tables of flash sales into the list that their subject hands over.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { bargains } from './bargains'
import { saleOrders } from './saleOrders'
import { sales } from './sales'

export const flashSalesHandlers: Handlers<typeof ApiTable>[] = [sales, saleOrders, bargains]
