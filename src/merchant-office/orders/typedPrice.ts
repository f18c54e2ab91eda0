import { cents, yuan } from '@/shell/texts/money'

/** An amount as it is sent, with two decimals: what follows a number counts for nothing, and so does what is not above 0. */
export function formatPrice(typed: string) {
  const amount = parseFloat(typed)
  return amount > 0 ? yuan(cents(amount)) : ''
}
