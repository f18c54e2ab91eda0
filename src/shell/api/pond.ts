import { post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** The prize pond. */
export const pond = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/pond/submit', 'order', 'prize'),
}
