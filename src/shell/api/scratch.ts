import { post } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'

/** Scratch cards. */
export const scratch = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/scratch/submit', 'order', 'prize'),
}
