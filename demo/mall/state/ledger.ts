import type { State } from '.'
import { cents } from '../../../src/shell/texts/money'
import { Refusal } from '../answer'

/** What can be earned and spent. All but points are in cents. */
export type Purse = 'money' | 'integral' | 'commission' | 'subsidy' | 'shop' | 'mch' | 'anchor'

export interface Movement {
  id: number
  purse: Purse
  /** The member, or the shop or merchant whose purse it is. */
  owner: number
  /** Below 0 when it was spent. */
  amount: number
  /** What it was for, as "order", "refund" or "recharge"; features add kinds of their own. */
  kind: string
  text: string
  time: number
}

const short: Record<Purse, string> = {
  money: '余额不足',
  integral: '积分不足',
  commission: '可提现佣金不足',
  subsidy: '补贴余额不足',
  shop: '可提现金额不足',
  mch: '可提现金额不足',
  anchor: '可提现佣金不足',
}

/** What is in a purse now. Balance and points are fields of the member, as the app sees them. */
export function balanceOf({ members, ledger }: State, purse: Purse, owner: number) {
  const member = members.find(({ id }) => id === owner)
  if (purse === 'money') return cents(member?.money)
  if (purse === 'integral') return Number(member?.integral ?? 0)
  return ledger
    .filter((each) => each.purse === purse && each.owner === owner)
    .reduce((sum, { amount }) => sum + amount, 0)
}

/** Changes a purse and remembers why. Nobody spends more than there is. */
export function move(state: State, movement: Omit<Movement, 'id' | 'time'> & { time?: number }) {
  const { purse, owner, amount } = movement
  const left = balanceOf(state, purse, owner) + amount
  if (amount < 0 && left < 0) throw new Refusal(short[purse])
  if (!amount) return
  const member = state.members.find(({ id }) => id === owner)
  if (purse === 'money') member!.money = left / 100
  if (purse === 'integral') member!.integral = left
  record(state, movement)
}

/** What moved before the mall was opened: it is remembered, and what is in the purse stays as it is. */
export const record = (
  { ledger, newId, now }: State,
  movement: Omit<Movement, 'id' | 'time'> & { time?: number },
) => void ledger.push({ id: newId(), time: now(), ...movement })

/** The movements of a purse, newest first. */
export const logOf = ({ ledger }: State, purse: Purse, owner: number) =>
  ledger
    .filter((each) => each.purse === purse && each.owner === owner)
    .sort((a, b) => b.time - a.time || b.id - a.id)
