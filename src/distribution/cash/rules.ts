import type { Numeric } from '@/shell/api/entry'
import type { Payee } from '@/shell/api/records/cash'

/** The ways to get money, by their position in the mall's list; the last needs no account. */
const OUTSIDE = [0, 1, 2]
export const BANK = 2
const TO_THE_MALL = 3

/** A typed amount in yuan, read as far as it is a number, with two decimals; 0 is none, and so is less. */
export const typedAmount = (typed: string) => Math.max(0, Number(Number.parseFloat(typed).toFixed(2))) || 0

/** How a form reads what was typed: what is no amount is NaN. */
type Reading = (typed: string) => number
const someAmount: Reading = (typed) => typedAmount(typed) || NaN
/** As it stands; nothing typed counts as 0. */
export const exactAmount: Reading = Number

const min = (a: number, b: number) => (a > b ? b : a)

/** The most that can be asked for now. */
export const limitOf = (price: Numeric, cash_max_day: Numeric = -1) =>
  Number(cash_max_day) === -1 ? price : min(Number(price), Number(cash_max_day))

export interface Entered extends Payee {
  cash: string
  /** The chosen way, -1 for none. */
  selected: number
}
interface Limits {
  most: Numeric
  least?: Numeric
}
/** What the account of a way and its holder are called. */
export interface PayeeWords {
  account: string
  holder: string
}

/** Why a request can't go out as it is. */
export function cashProblem(
  { cash, selected, name, mobile, bank_name }: Entered,
  { most, least }: Limits,
  { account, holder }: PayeeWords,
  read = someAmount,
) {
  const amount = read(cash)
  if (Number.isNaN(amount)) return '请输入提现金额'
  if (amount > Number(most)) return `提现金额不能超过${most}元`
  if (amount < Number(least)) return `提现金额不能低于${least}元`
  if (selected === TO_THE_MALL) return
  if (!OUTSIDE.includes(selected)) return '请选择提现方式'
  if (!name) return `${holder}不能为空`
  if (!mobile) return `${account}不能为空`
  if (selected === BANK && !bank_name) return '开户银行不能为空'
}

/** Only what the chosen way needs is sent, whatever was typed before. */
export const payeeFor = ({ selected, name, mobile, bank_name }: Entered): Payee => ({
  name: selected === TO_THE_MALL ? '' : name,
  mobile: selected === TO_THE_MALL ? '' : mobile,
  bank_name: selected === BANK ? bank_name : '',
})
