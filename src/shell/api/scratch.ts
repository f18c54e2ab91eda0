import { get, post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** Scratch cards. */
export const scratch = {
  /** The rules, as HTML. */
  setting: get<object, { setting: { rule: string } }>('/scratch/setting'),
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/scratch/submit', 'order', 'prize'),
}
