import { cents } from '../../../../src/shell/texts/money'
import type { State } from '../../../mall/state'
import { move } from '../../../mall/state/ledger'

/** What people pay for their balance, and what the mall adds, in cents. */
export const offers = [
  { pay: 5000, gift: 0 },
  { pay: 10_000, gift: 500 },
  { pay: 20_000, gift: 1500 },
  { pay: 50_000, gift: 5000 },
  { pay: 100_000, gift: 12_000 },
  { pay: 200_000, gift: 30_000 },
]

/** An amount as people write it, in cents; 0 for anything else. */
export const amountOf = (text: string) => (/^\d{1,6}(\.\d{1,2})?$/.test(text) ? cents(text) : 0)

/** Puts a paid amount into the balance, and the mall's gift beside it. */
export function credit(state: State, owner: number, amount: number) {
  const time = state.now()
  const gift = offers.find(({ pay }) => pay === amount)?.gift ?? 0
  move(state, { purse: 'money', owner, amount, kind: 'recharge', text: '余额充值', time })
  move(state, { purse: 'money', owner, amount: gift, kind: 'gift', text: '充值赠送', time })
}
