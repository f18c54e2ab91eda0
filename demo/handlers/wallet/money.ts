/*
 * Answers the requests about a member's balance: its log, the sums of a month, topping up and the
 * details of one movement. The history is read from ledger movements with signed amounts, which
 * the answers split into an absolute sum in yuan and a flag for the direction. Topping up only
 * prepares a payment; the crediting sits in the callback handed over with it.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { BalanceRow } from '../../../src/shell/api/recharge'
import { yuan } from '../../../src/shell/money'
import { getDaysInOneMonth } from '../../../src/shell/utils'
import { Refusal, type Call, type Handlers } from '../../answer'
import { pageOf } from '../../paged'
import { timeParts, timeText } from '../../state/chinaTime'
import { logOf, type Movement } from '../../state/ledger'
import { preparePayment } from '../../state/payments'
import { moneyIn, monthOf, orderType } from '../../state/wallet/movements'
import { amountOf, credit, offers } from '../../state/wallet/recharge'

/** This mall store takes no money for the balance. */
const CLOSED = 3

/**
 * The sign moves into `flag`, 1 for money in and 0 for money out, so `money` carries none.
 */
const rowOf = (movement: Movement): BalanceRow => ({
  id: movement.id,
  order_type: orderType(movement),
  content: movement.text,
  date: timeText(movement.time),
  money: yuan(Math.abs(movement.amount)),
  flag: Number(movement.amount > 0),
})
const rowsOf = ({ mall, member }: Call, date: string) => moneyIn(mall.state, member.id, date).map(rowOf)

const months = Array.from({ length: 12 }, (_, at) => ({
  month: at + 1,
  name_cn: `${at + 1}月`,
  name_en: new Date(Date.UTC(2026, at)).toLocaleString('en', { month: 'short' }),
}))

/** What was spent from the balance in a month. */
const spentIn = ({ mall, member }: Call, year: number, month: number) =>
  moneyIn(mall.state, member.id, `${year}-${String(month).padStart(2, '0')}`)
    .filter(({ amount }) => amount < 0)
    .reduce((sum, { amount }) => sum - amount, 0)

/**
 * With nothing spent in the month before there is nothing to divide by, so a dash is shown.
 * Otherwise 150 after 120 gives +25.0%, and a fall brings its own minus sign.
 */
function rise(now: number, before: number) {
  if (!before) return '-'
  const percent = ((now - before) / before) * 100
  return `${percent > 0 ? '+' : ''}${percent.toFixed(1)}%`
}

export const money: Handlers<typeof ApiTable> = {
  user: {
    account: (_, { member }) => ({ money: member.money }),
    account_log: ({ page }, { mall: { state }, member }) =>
      pageOf(logOf(state, 'money', member.id), page, ({ text, time, amount }) => ({
        content: text,
        addtime: timeText(time),
        type: Number(amount > 0),
        price: yuan(Math.abs(amount)),
      })),
    account_months(_, { mall: { state }, member }) {
      const [current_year, current_month] = timeParts(state.now()) as [number, number]
      // The last entry of the log is taken as the oldest, and the calendar starts with its month.
      // A member without movements gets the current month alone.
      const first = logOf(state, 'money', member.id).at(-1)?.time ?? state.now()
      const [first_year, first_month] = timeParts(first) as [number, number]
      const year_list = Array.from({ length: current_year - first_year + 1 }, (_, at) => {
        const year = first_year + at
        // The two filters cut only the first and the current year. A log that begins in November
        // and is read in February two years later gives 2, 12 and 2 months.
        const month_list = months
          .filter(({ month }) => year > first_year || month >= first_month)
          .filter(({ month }) => year < current_year || month <= current_month)
          .map((each) => ({ ...each, is_active: year === current_year && each.month === current_month }))
        return { year, is_active: year === current_year, month_list }
      })
      return { year_list, current_year, current_month }
    },
    account_month(sent, call) {
      const [year, month] = [Number(sent.year), Number(sent.month)]
      const [this_year, this_month, today] = timeParts(call.mall.state.now()) as [number, number, number]
      const is_current = year === this_year && month === this_month
      const spent = spentIn(call, year, month)
      // January has no earlier month in its own year, so it is compared with December of the year
      // before.
      const before = month === 1 ? spentIn(call, year - 1, 12) : spentIn(call, year, month - 1)
      // The running month is averaged over the days begun so far, a past one over its full length:
      // 300 yuan spent by the 10th make 30 a day.
      return {
        daily_avg: yuan(spent / (is_current ? today : getDaysInOneMonth(year, month))),
        month_count: yuan(spent),
        up_rate: rise(spent, before),
      }
    },
  },

  recharge: {
    list: (_, { store_id }) => ({
      balance: {
        is_open: Number(store_id !== CLOSED),
        is_custom: 1,
        explain: '充值金额到账后可在所有商城中使用，不可提现。\n赠送金额与充值金额同时到账。',
      },
      list: offers.map(({ pay, gift }) => ({ pay_price: pay / 100, send_price: gift / 100 })),
    }),
    submit({ pay_price }, { mall: { state }, member, store_id }) {
      // `list` merely tells the form that topping up is closed, so the store is checked again
      // before a payment is prepared.
      if (store_id === CLOSED) throw new Refusal('暂未开放充值')
      const amount = amountOf(pay_price)
      if (!amount) throw new Refusal('请输入正确的充值金额')
      // The callback holds on to the amount checked above, so the payment and the credit rest on
      // the same figure.
      return preparePayment(state, yuan(amount), () => credit(state, member.id, amount))
    },

    record_index(_, call) {
      const date = monthOf(call.mall.state.now())
      const setting = {
        p_pic_url: '/pictures/scroll.svg?w=700&h=150&ground=lemon&text=充值规则',
        rule: '充值满100元起有赠送，赠送金额与充值金额同时到账。\n余额可用于购买商品和会员等级，不可提现。',
        ad_pic_url: '/pictures/wrapped-gift.svg?w=700&h=200&ground=peach&text=储值卡兑换',
        page_url: '/account/sv-card',
        bg_pic_url: '',
      }
      // The rows of the current month come along with the settings, built by the same `rowsOf`
      // that `record` uses for a chosen month.
      return { money: call.member.money, date, list: rowsOf(call, date), setting }
    },
    record: ({ date }, call) => ({ list: rowsOf(call, date) }),
    detail({ id }, { mall: { state }, member }) {
      // The owner is part of the search, so somebody else's movement is refused just like an
      // unknown id.
      const found = state.ledger.find(
        (each) =>
          each.id === Number(id) && each.owner === member.id && ['money', 'subsidy'].includes(each.purse),
      )
      if (!found) throw new Refusal('账单不存在')
      const { amount, time, text, kind } = found
      // Nothing links a gift to its payment except the owner and an identical `time`, so both must
      // enter the ledger with the same timestamp. Without a match `send_price` falls back to 0.
      const gift = state.ledger.find(
        (each) => each.kind === 'gift' && each.time === time && each.owner === member.id,
      )
      // `type` runs opposite to the `flag` of the rows: 0 is money in and 1 is money out. The
      // number of the trade is the digits of the time followed by the ledger id, which keeps apart
      // movements whose time reads the same.
      return {
        money: yuan(Math.abs(amount)),
        type: amount > 0 ? 0 : 1,
        send_price: yuan(gift?.amount ?? 0),
        addtime: timeText(time),
        content: text,
        trade_no: `${timeText(time).replace(/\D/g, '')}${found.id}`,
        pay_type: kind === 'recharge' ? '微信支付' : '',
      }
    },
  },
}
