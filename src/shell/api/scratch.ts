import type { OrderMade, OrderSubmitForm } from './checkoutRecords'
import { post } from './entry'

/** Scratch cards. */
export const scratch = {
  /** Orders a prize. */
  submit: post<OrderSubmitForm, OrderMade>('/scratch/submit', 'order', 'prize'),
}
