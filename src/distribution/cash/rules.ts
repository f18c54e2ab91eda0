import type { Numeric } from '@/shell/api/entry'
import type { Payee } from '@/shell/api/records/cash'
import { numberOf } from '@/shell/texts/money'

/** Where the money of a way goes, by its position in the mall's list. All but the balance have to know an account. */
const KINDS = ['wechat', 'alipay', 'bank', 'balance'] as const
export type Kind = (typeof KINDS)[number]
/** A key that the app knows says more than the position. */
export const kindOf = (position: number, { key }: { key?: string }): Kind | undefined =>
  KINDS.find((kind) => kind === key) ?? KINDS[position]

/** A typed amount in yuan, read as far as it is a number, with two decimals; 0 is none, and so is less. */
export const typedAmount = (typed: string) => Math.max(0, Number(Number.parseFloat(typed).toFixed(2))) || 0

/** How a form reads what was typed: what is no amount is NaN. */
type Reading = (typed: string) => number
const someAmount: Reading = (typed) => typedAmount(typed) || NaN
/** As it stands; nothing typed counts as 0. */
export const exactAmount: Reading = Number

const min = (a: number, b: number) => (a > b ? b : a)

/** What is left of the day's limit; undefined where there is none, for which the mall writes -1, or no figure at all. */
export function leftToday(cash_max_day?: Numeric | false | null) {
  const left = parseFloat(String(cash_max_day).replaceAll(',', ''))
  return Number.isNaN(left) || left === -1 ? undefined : (cash_max_day as Numeric)
}

/** The most that can be asked for now. */
export function limitOf(price: Numeric, cash_max_day?: Numeric | false | null) {
  const left = leftToday(cash_max_day)
  return left === undefined ? price : min(numberOf(price), numberOf(left))
}

interface Entered extends Payee {
  cash: string
  /** Of the chosen way; nothing where none is. */
  kind?: Kind
}
interface Limits {
  most: Numeric
  least?: Numeric | null
}
/** What the account of a way and its holder are called. */
export interface PayeeWords {
  account: string
  holder: string
}

/** Why a request can't go out as it is. */
export function cashProblem(
  { cash, name, mobile, bank_name, kind }: Entered,
  { most, least }: Limits,
  { account, holder }: PayeeWords,
  read = someAmount,
) {
  const amount = read(cash)
  if (Number.isNaN(amount)) return '请输入提现金额'
  if (amount > numberOf(most)) return `提现金额不能超过${most}元`
  if (amount < numberOf(least)) return `提现金额不能低于${least}元`
  if (!kind) return '请选择提现方式'
  if (kind === 'balance') return
  if (!name) return `${holder}不能为空`
  if (!mobile) return `${account}不能为空`
  if (kind === 'bank' && !bank_name) return '开户银行不能为空'
}

/** Only what the chosen way needs is sent, whatever was typed before. */
export function payeeFor({ name, mobile, bank_name, kind }: Entered): Payee {
  if (kind === 'balance') return { name: '', mobile: '', bank_name: '' }
  return { name, mobile, bank_name: kind === 'bank' ? bank_name : '' }
}
