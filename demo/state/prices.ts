import type { Combination, Goods } from './goods'
import type { Member } from './people'

/** What one piece costs, in cents, when so many are bought at once. */
export function unitPrice(goods: Goods, combination: Combination, num: number) {
  const tier = goods.tiers.filter((each) => num >= each.num).at(-1)
  return combination.price - (tier ? goods.price - tier.price : 0)
}

/** What members of a level pay, in tenths of the price. */
const discounts: Record<number, number> = { 1: 9.8, 2: 9.5 }
export const levelDiscount = (member?: Pick<Member, 'level'>) => discounts[Number(member?.level)] ?? 10
