/*
 * Answers the pages where members look at a purse, ask for a withdrawal and read their earlier
 * requests. The handler table picks the purse, ownerOf turns the caller into the id under which
 * that purse is kept, and the functions of the withdrawals state work with that pair. Pages deal
 * in yuan as text and the state in cents, so amounts are converted here in both directions.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { CashRequest } from '../../../src/shell/api/records/cash'
import { cents, yuan } from '../../../src/shell/texts/money'
import { signed } from '../../account/money/state/movements'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { balanceOf, logOf } from '../../mall/state/ledger'
import { cashSettings, leastOf, withdraw, withdrawalsOf, type Earned } from '../state/withdrawals'

/** Whose purse it is that a member may empty: their own, or that of the shop or store that they run. */
const owners: Record<Earned, (call: Call) => number> = {
  // Only 1 counts as a distributor; an application that still waits holds 2 and yields 0, which
  // ownerOf refuses.
  commission: ({ member }) => (Number(member.is_distributor) === 1 ? member.id : 0),
  subsidy: ({ member }) => member.id,
  // The field holds the id of the shop rather than a flag: 2 means the purse of shop 2, the same
  // id that orders carry in shop_id.
  shop: ({ member }) => Number(member.is_tuanzhang),
  mch: ({ member }) => member.keeps_mch,
  anchor: ({ member }) => (Number(member.is_anchor) ? member.id : 0),
}
/**
 * Owner ids start above zero, so 0 stands for having no such purse, and a NaN from a field that
 * isn't set is refused as well.
 */
function ownerOf(call: Call, purse: Earned) {
  const owner = owners[purse](call)
  if (!owner) throw new Refusal('您没有可提现的账户')
  return owner
}

/**
 * The purse is fixed when the handler table is built, the owner is looked up anew with each call.
 */
export const settings = (purse: Earned) => (_: object, call: Call) =>
  cashSettings(call.mall.state, purse, ownerOf(call, purse))

type Sent = Record<keyof Pick<CashRequest, 'bank_name' | 'cash' | 'mobile' | 'name' | 'pay_type'>, string>
/**
 * Turns the form's texts into numbers and leaves the judging to withdraw, whose Refusal skips the
 * confirmation below. A way that isn't a number becomes NaN, finds no entry among the ways and is
 * refused there.
 */
export function submit(call: Call, purse: Earned, { cash, pay_type, name, mobile, bank_name }: Sent) {
  const owner = ownerOf(call, purse)
  const request = { cash: cents(cash), pay_type: Number(pay_type), name, mobile, bank_name }
  withdraw(call.mall.state, { purse, owner, member_id: call.member.id, ...request })
  return told('提现申请已提交，请等待审核')
}

/**
 * Indexed by the status of a withdrawal, 0 to 3, so the order has to match those numbers.
 */
const statusTexts = ['待审核', '待打款', '已打款', '无效']
export function records(call: Call, purse: Earned, { status, page }: { status: string; page: string }) {
  const all = withdrawalsOf(call.mall.state, purse, ownerOf(call, purse))
  // A status of -1 asks for every request; other numbers must match exactly.
  const shown = all.filter((each) => Number(status) === -1 || each.status === Number(status))
  // New requests are added at the end, so reversing puts the newest first. It reverses the fresh
  // array that filter made, not the stored list.
  return pageOf(shown.reverse(), page, ({ id, cash, added_at, status: stage }) => ({
    id,
    cash: yuan(cash),
    addtime: timeText(added_at),
    status: statusTexts[stage],
  }))
}

/**
 * The payee of the shop's latest request, or null before the first one.
 */
function lastOf(state: State, owner: number) {
  const last = withdrawalsOf(state, 'shop', owner).at(-1)
  if (!last) return null
  const { name, mobile, bank_name, pay_type } = last
  return { name, mobile, bank_name, pay_type }
}

export const withdrawing: Handlers<typeof ApiTable> = {
  share: {
    get_cash_info: settings('commission'),
    get_price(_, call) {
      const owner = ownerOf(call, 'shop')
      return {
        ...cashSettings(call.mall.state, 'shop', owner),
        shop_setting: { min_money: leastOf('shop') },
        cash_last: lastOf(call.mall.state, owner),
      }
    },
    cash: (sent, call) => submit(call, Number(sent.is_shop) ? 'shop' : 'commission', sent),
    cash_detail: (sent, call) => records(call, Number(sent.is_shop) ? 'shop' : 'commission', sent),
  },

  subsidy: {
    account: (_, { mall, member }) => ({
      subsidy: yuan(balanceOf(mall.state, 'subsidy', member.id)),
      setting: { pic_url: '/pictures/money-with-wings.svg?w=750&h=320&ground=coral&text=+' },
    }),
    // Amounts are signed in the log, and type tells the direction: 1 for money that came in, 0 for
    // a withdrawal.
    list: ({ page }, { mall, member }) =>
      pageOf(logOf(mall.state, 'subsidy', member.id), page, ({ id, amount, text, time }) => ({
        id,
        order_type: 'subsidy',
        content: text,
        addtime: timeText(time),
        subsidy: signed(amount),
        type: Number(amount > 0),
      })),
    cash_detail: (sent, call) => records(call, 'subsidy', sent),
    user: {
      get_cash_info: settings('subsidy'),
      // This form has field names of its own; they are mapped to those that submit expects, so
      // account ends up as mobile.
      cash: ({ cash_val: cash, nickname: name, account: mobile, bank_name, type: pay_type }, call) =>
        submit(call, 'subsidy', { cash, name, mobile, bank_name, pay_type }),
    },
  },

  mch: {
    cash: {
      get_cash_info: settings('mch'),
      submit: (sent, call) => submit(call, 'mch', sent),
    },
  },
}
