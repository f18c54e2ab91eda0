/*
 * Gathers the booking handlers for offers, checkout and orders into a single list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { checkout } from './checkout'
import { offers } from './offers'
import { orders } from './orders'

export const bookingHandlers: Handlers<typeof ApiTable>[] = [offers, checkout, orders]
