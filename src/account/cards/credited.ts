import type { Redeemed } from '@/shell/api/svcard'
import type { User } from '@/shell/api/user'
import { cents, numberOf } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'

/** What a redeemed card makes of the member's balance, or points. */
export const credited = (
  { money, integral }: Pick<User, 'money' | 'integral'>,
  card: Redeemed,
): Partial<User> =>
  isOn(card.type)
    ? { money: (cents(money) + cents(card.num)) / 100 }
    : { integral: numberOf(integral || 0) + numberOf(card.integral || 0) }
