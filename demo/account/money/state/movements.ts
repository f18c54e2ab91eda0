import { yuan } from '../../../../src/shell/texts/money'
import type { State } from '../../../mall/state'
import { timeText } from '../../../mall/state/chinaTime'
import { logOf, type Movement } from '../../../mall/state/ledger'

const letters: Record<string, string> = {
  recharge: 'r',
  gift: 'g',
  order: 'o',
  refund: 'b',
  level: 'l',
  card: 'c',
  delivery: 'd',
  cash: 'w',
  subsidy: 's',
  prize: 'p',
}
/** The letter by which the app names what a movement was for. */
export const orderType = ({ kind }: Movement) => letters[kind] ?? 'm'

/** What moved, in cents, as the app shows it: 1250 is "+12.50". */
export const signed = (amount: number) => (amount > 0 ? '+' : '') + yuan(amount)

/** The month of a time, as 2026-03. */
export const monthOf = (time: number) => timeText(time).slice(0, 7)

export const moneyIn = (state: State, owner: number, month: string) =>
  logOf(state, 'money', owner).filter(({ time }) => monthOf(time) === month)

/** When a month begins, and when it ends. */
export function monthLimits(month: string) {
  const [year, number] = month.split('-').map(Number) as [number, number]
  const begin = (at: number) => Date.UTC(year, at - 1) - 8 * 3_600_000
  return [begin(number), begin(number + 1)] as const
}
