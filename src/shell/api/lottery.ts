import type { OrderMade, OrderSubmitForm } from './checkoutRecords'
import { post } from './entry'

/** Lotteries with lucky codes. */
export const lottery = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/lottery/submit', 'order', 'prize'),
}
