import type { Numeric } from '@/shell/api/entry'
import { cents, numberOf, yuan } from '@/shell/texts/money'

interface Subsidised {
  price: Numeric
  subsidy_num: Numeric
}

/** What members of a full group get who don't win the goods, with all its decimals; 0 where it isn't worth a word. */
export function subsidyOf({ price, subsidy_num }: Subsidised) {
  // Twelve digits: enough for any price, and without what binary fractions add.
  const subsidy = Number(((numberOf(price) * Number(subsidy_num)) / 100).toPrecision(12))
  return subsidy > 0.01 ? subsidy : 0
}

/** What a group saves against the list price. */
export function savingOf({ price, original_price }: { price: Numeric; original_price: Numeric }) {
  const saving = cents(original_price) - cents(price)
  return saving < 0 ? '0' : yuan(saving)
}
