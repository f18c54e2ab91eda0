import { randomUUID } from 'node:crypto'
import type { State } from '.'
import type { Numeric } from '../../../src/shell/api/entry'

/**
 * Pay data for an amount, in the form that the phone's payment services take. `paid` runs once, when the
 * shopper has paid; a payment that was cancelled or never made changes nothing.
 */
export function preparePayment({ payments, now }: State, price: Numeric, paid: () => void) {
  const id = randomUUID()
  payments.set(id, paid)
  return {
    price,
    appId: 'demo',
    timeStamp: String(Math.floor(now() / 1000)),
    nonceStr: id.slice(0, 8),
    package: `prepay_id=${id}`,
    signType: 'MD5',
    paySign: 'demo',
  }
}

/** The payment service tells that a payment was made. */
export function settlePayment({ payments }: State, id: string) {
  const paid = payments.get(id)
  payments.delete(id)
  paid?.()
  return !!paid
}
