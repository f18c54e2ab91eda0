/*
 * Gathers the handler tables for the points mall, its orders, its coupons and signing in into one
 * list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { pointsCoupons } from './coupons'
import { pointsMall } from './mall'
import { pointsOrders } from './orders'
import { signIn } from './signIn'

export const pointsHandlers: Handlers<typeof ApiTable>[] = [pointsMall, pointsOrders, pointsCoupons, signIn]
