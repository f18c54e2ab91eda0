/*
 * Keeps the rules for paying out purses and carries a request through its life. withdraw checks
 * it, takes the money and stores it with status 0; decideWithdrawal moves it to 1 or 3, and payOut
 * from 1 to 2. Timers do these steps for most purses, while merchants wait for a decision. Each
 * step tests the status first, so a late or repeated call changes nothing.
 */
import type { CashSettings, CashWay, Payee } from '../../../src/shell/api/records/cash'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { icon } from '../../mall/state/icons/icon'
import { later } from '../../mall/state/later'
import { balanceOf, move } from '../../mall/state/ledger'

export type Earned = 'commission' | 'subsidy' | 'shop' | 'mch' | 'anchor'

/** Something that is to be paid out. Amounts are in cents. */
export interface Withdrawal extends Payee {
  id: number
  purse: Earned
  /**
   * Read together with purse: a member's id for some purses, the id of a shop or store for others.
   */
  owner: number
  /**
   * The member who asked, who also receives the money if it goes to their balance.
   */
  member_id: number
  cash: number
  /** The position of the way. */
  pay_type: number
  /** 0 waits for its review, 1 for the payment, 2 paid, 3 refused. */
  status: number
  /**
   * Decides which day's limit the request counts towards.
   */
  added_at: number
}

/** The least that is paid out, the most for a day, and the positions of ways that aren't offered. */
const rules: Record<Earned, { least: number; perDay?: number; without: number[] }> = {
  commission: { least: 1000, perDay: 50_000, without: [0] },
  subsidy: { least: 100, without: [] },
  shop: { least: 5000, without: [3] },
  mch: { least: 10_000, perDay: 200_000, without: [] },
  anchor: { least: 1000, perDay: 50_000, without: [] },
}
export const leastOf = (purse: Earned) => yuan(rules[purse].least)

/**
 * The position in this list is what pay_type stores and what the without lists and the checks in
 * withdraw refer to, so reordering would change the meaning of stored requests.
 */
const ways: [name: string, icon: string][] = [
  ['微信', icon('message-circle', '07c160')],
  ['支付宝', icon('smartphone', '1677ff')],
  ['银行卡', icon('credit-card', '985a00')],
  ['账户余额', icon('wallet', 'd42d17')],
]
/**
 * Ways that aren't offered stay in the list with is_show 0, so positions don't shift; for
 * commission that is the first one.
 */
const waysOf = (purse: Earned): CashWay[] =>
  ways.map(([name, picture], at) => ({
    id: 11 + at,
    name,
    icon: picture,
    is_show: Number(!rules[purse].without.includes(at)),
  }))

export const withdrawalsOf = ({ distribution }: State, purse: Earned, owner: number) =>
  distribution.withdrawals.filter((each) => each.purse === purse && each.owner === owner)

/**
 * Cuts the time text down to its date, so days change at midnight of the clock that timeText uses.
 */
const day = (time: number) => timeText(time).slice(0, 10)
/**
 * Cents that may still be asked for today, or -1 where the purse has no daily limit; 0 means it is
 * used up. Commission allows 50,000: with 20,000 waiting and 10,000 refused today, 30,000 are
 * left.
 */
function leftToday(state: State, purse: Earned, owner: number) {
  const { perDay } = rules[purse]
  if (!perDay) return -1
  // Refused requests don't count, since their money went back to the purse.
  const today = withdrawalsOf(state, purse, owner).filter(
    ({ status, added_at }) => status !== 3 && day(added_at) === day(state.now()),
  )
  return Math.max(0, perDay - today.reduce((sum, { cash }) => sum + cash, 0))
}

/**
 * The day's rest is given in yuan, 30,000 cents as 300, but -1 must pass undivided because it
 * means no limit.
 */
export function cashSettings(state: State, purse: Earned, owner: number) {
  const left = leftToday(state, purse, owner)
  return {
    price: yuan(balanceOf(state, purse, owner)),
    cash_max_day: left < 0 ? -1 : left / 100,
    min_money: leastOf(purse),
    pay_type_list: waysOf(purse),
    service_content: purse === 'commission' ? '提现免收手续费，1至3个工作日到账' : '',
    cash_service_charge: 0,
  } satisfies CashSettings
}

const REVIEWS_AFTER = 15
const PAYS_AFTER = 15

/**
 * What the caller supplies; withdraw itself sets the id, status and time.
 */
type Asked = Pick<
  Withdrawal,
  'purse' | 'owner' | 'member_id' | 'cash' | 'pay_type' | 'name' | 'mobile' | 'bank_name'
>

export const wayOf = ({ pay_type }: Withdrawal) => ways[pay_type]![0]

/** The money leaves the purse at once; the office looks at it and pays some time later. */
export function withdraw(state: State, asked: Asked) {
  const { purse, owner, cash, pay_type } = asked
  const left = leftToday(state, purse, owner)
  // Written as a negation so that NaN, which fails every comparison, is refused too.
  if (!(cash >= rules[purse].least)) throw new Refusal(`提现金额不能低于${leastOf(purse)}元`)
  if (left >= 0 && cash > left) throw new Refusal(`今日最多还可提现${yuan(left)}元`)
  // Later code reads ways by this position without checking, as wayOf does, so an unknown one must
  // not get past here.
  if (!ways[pay_type] || rules[purse].without.includes(pay_type)) throw new Refusal('暂不支持该提现方式')
  // A payout to the balance, position 3, needs no payee, and only the bank card, position 2, needs
  // a bank.
  if (pay_type !== 3 && !(asked.name && asked.mobile)) throw new Refusal('请填写收款信息')
  if (pay_type === 2 && !asked.bank_name) throw new Refusal('请填写开户银行')
  // Stands after the checks, so a request they refuse moves no money.
  move(state, { purse, owner, amount: -cash, kind: 'cash', text: '提现' })
  const withdrawal: Withdrawal = { ...asked, id: state.newId(), status: 0, added_at: state.now() }
  // The stored object is the very one that the timers change later, so lists show its new status
  // without further work.
  state.distribution.withdrawals.push(withdrawal)
  // Merchants wait for an administrator.
  if (purse !== 'mch') later(state, REVIEWS_AFTER, () => decideWithdrawal(state, withdrawal, true))
  return withdrawal
}

export function decideWithdrawal(state: State, withdrawal: Withdrawal, agreed: boolean) {
  const { purse, owner, cash: amount } = withdrawal
  // A request is decided once; otherwise a second refusal would give the money back twice.
  if (withdrawal.status !== 0) return
  withdrawal.status = agreed ? 1 : 3
  // Merchants are paid with the decision.
  if (agreed && purse === 'mch') payOut(state, withdrawal)
  else if (agreed) later(state, PAYS_AFTER, () => payOut(state, withdrawal))
  else move(state, { purse, owner, amount, kind: 'refund', text: '提现退回' })
}

/**
 * Marks the request as paid. Money moves only for the balance; for the other ways the status is
 * all that changes.
 */
function payOut(state: State, withdrawal: Withdrawal) {
  if (withdrawal.status !== 1) return
  withdrawal.status = 2
  // The balance belongs to the member who asked, so member_id takes the role of owner here, not
  // the shop or store whose purse was emptied.
  const { member_id: owner, cash: amount, pay_type } = withdrawal
  if (pay_type === 3) move(state, { purse: 'money', owner, amount, kind: 'cash', text: '提现到余额' })
}
