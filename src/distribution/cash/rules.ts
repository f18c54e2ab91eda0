import type { Numeric } from '@/shell/api/entry'
import type { Payee } from '@/shell/api/records/cash'
import { numberOf } from '@/shell/texts/money'

/** What a way to get money has to know, by its position in the mall's list: who holds which account, and at which bank. */
const BY_PLACE = ['account', 'account', 'bank', 'nothing'] as const
export const BANK = BY_PLACE.indexOf('bank')
/** The same for ways that have a key. All others have to know nothing. */
const BY_KEY: Record<string, (typeof BY_PLACE)[number]> = {
  wechat: 'account',
  alipay: 'account',
  bank: 'bank',
}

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
  /** The position of the chosen way, -1 for none, and its key where it has one. */
  selected: number
  key?: string
}
export const needsOf = ({ selected, key }: Pick<Entered, 'key' | 'selected'>) =>
  key ? (BY_KEY[key] ?? 'nothing') : BY_PLACE[selected]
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
  { cash, name, mobile, bank_name, ...way }: Entered,
  { most, least }: Limits,
  { account, holder }: PayeeWords,
  read = someAmount,
) {
  const amount = read(cash)
  if (Number.isNaN(amount)) return '请输入提现金额'
  if (amount > numberOf(most)) return `提现金额不能超过${most}元`
  if (amount < numberOf(least)) return `提现金额不能低于${least}元`
  const needs = needsOf(way)
  if (!needs) return '请选择提现方式'
  if (needs === 'nothing') return
  if (!name) return `${holder}不能为空`
  if (!mobile) return `${account}不能为空`
  if (needs === 'bank' && !bank_name) return '开户银行不能为空'
}

/** Only what the chosen way needs is sent, whatever was typed before. Where ways have a key, all goes as it stands. */
export function payeeFor({ name, mobile, bank_name, ...way }: Entered): Payee {
  if (way.key) return { name, mobile, bank_name }
  const needs = needsOf(way)
  if (needs === 'nothing') return { name: '', mobile: '', bank_name: '' }
  return { name, mobile, bank_name: needs === 'bank' ? bank_name : '' }
}
