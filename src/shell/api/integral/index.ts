/*
 * Joins the points entries into one table, with orders under `order`.
 */
import { counter } from './counter'
import { points } from './points'
import { pointsOrders } from './pointsOrders'

export const integral = {
  ...points,
  order: { ...pointsOrders, ...counter },
}
