import { singlePrice } from '@/checkout/prices'
import type { Numeric } from '@/shell/api/entry'
import type { GroupPreview } from '@/shell/api/records/groups'
import { cents, numberOf, yuan } from '@/shell/texts/money'
import { listOf } from '@/shell/utils'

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

type Priced = Pick<GroupPreview, 'list' | 'level_price' | 'total_price' | 'colonel' | 'express_price'>

/** What is to be paid, in cents. The last line says what the goods cost; where it doesn't, the mall says it beside them. */
export const duePrice = (
  { list, level_price, total_price, colonel, express_price }: Priced,
  offline: number,
) =>
  singlePrice({
    total_price: [listOf(list).at(-1)?.level_price, level_price, total_price].find(
      (amount) => cents(amount) > 0,
    ),
    own: true,
    picker_coupon: { sub_price: colonel },
    offline,
    express_price,
    mch_list: [],
  })
