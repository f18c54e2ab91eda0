import { keyed, post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** Prizes for walked steps. */
export const step = {
  /** Orders a prize. */
  submit: keyed(post<OrderSubmitForm, OrderMade>('/step/submit', 'order', 'prize')),
}
