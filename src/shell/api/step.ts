import type { OrderMade, OrderSubmitForm } from './checkoutRecords'
import { post } from './entry'

/** Prizes for walked steps. */
export const step = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/step/submit', 'order', 'prize'),
}
