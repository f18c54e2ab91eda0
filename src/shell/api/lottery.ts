import { get, post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** Lotteries with lucky codes. */
export const lottery = {
  /** The rules, as HTML. */
  setting: get<object, { rule: string }>('/lottery/setting'),
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/lottery/submit', 'order', 'prize'),
}
