import { post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** Lotteries with lucky codes. */
export const lottery = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/lottery/submit', 'order', 'prize'),
}
