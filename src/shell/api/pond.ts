import type { OrderMade, OrderSubmitForm } from './checkoutRecords'
import { post } from './entry'

/** The prize pond. */
export const pond = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/pond/submit', 'order', 'prize'),
}
