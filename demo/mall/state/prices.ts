import { levels } from '../../account/money/state/levels'
import type { Combination, Goods } from './goods'
import type { Member } from './people'

/** What one piece costs, in cents, when so many are bought at once. */
export function unitPrice(goods: Goods, combination: Combination, num: number) {
  const tier = goods.tiers.filter((each) => num >= each.num).at(-1)
  return combination.price - (tier ? goods.price - tier.price : 0)
}

/** What a member pays, in tenths of the price. */
export const levelDiscount = (member?: Pick<Member, 'level'>) =>
  levels.find(({ id }) => id === Number(member?.level))?.discount ?? 10
