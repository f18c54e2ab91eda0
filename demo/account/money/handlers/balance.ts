/*
 * Answers what a member has in the balance and how it came about. The rows are read from the
 * shared ledger and narrowed to the member, and nothing here writes to it. The opening page and
 * the later calls for other months build their rows the same way, so both look alike to the app.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { BalanceRow } from '../../../../src/shell/api/recharge'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { pageOf } from '../../../mall/paged'
import { timeParts, timeText } from '../../../mall/state/chinaTime'
import { logOf, type Movement } from '../../../mall/state/ledger'
import { figuresOf, monthsOf } from '../state/figures'
import { moneyIn, monthOf, orderType, signed } from '../state/movements'

/**
 * `flag` is 1 for money that came in and 0 for money that went out, while `money` carries the sign
 * itself.
 */
const rowOf = (movement: Movement): BalanceRow => ({
  id: movement.id,
  order_type: orderType(movement),
  content: movement.text,
  date: timeText(movement.time),
  money: signed(movement.amount),
  flag: Number(movement.amount > 0),
})
const rowsOf = ({ mall, member }: Call, date: string) => moneyIn(mall.state, member.id, date).map(rowOf)

/** The balance, and what has moved it. */
export const balance: Handlers<typeof ApiTable> = {
  user: {
    account: (_, { member }) => ({ money: member.money }),
    // Here the price has no sign, so `type` alone tells the direction: -500 gives type 0 and the
    // price of 500.
    account_log: ({ page }, { mall: { state }, member }) =>
      pageOf(logOf(state, 'money', member.id), page, ({ text, time, amount }) => ({
        content: text,
        addtime: timeText(time),
        type: Number(amount > 0),
        price: yuan(Math.abs(amount)),
      })),
    account_months(_, { mall: { state }, member }) {
      const [current_year, current_month] = timeParts(state.now()) as [number, number]
      return { year_list: monthsOf(state, member.id), current_year, current_month }
    },
    // The month is padded to two digits, so year 2026 and month 1 ask for "2026-01".
    account_month: ({ year, month }, { mall: { state }, member }) =>
      figuresOf(state, member.id, `${year}-${month.padStart(2, '0')}`),
  },

  recharge: {
    // The month is sent back along with its rows, so the app knows which one it is showing.
    record_index(_, call) {
      const date = monthOf(call.mall.state.now())
      const setting = {
        p_pic_url: '/pictures/scroll.svg?w=700&h=160&ground=lemon&text=充值规则',
        rule: '充值满100元起有赠送，赠送金额与充值金额同时到账。\n余额可用于购买商品和会员等级，不可提现。',
        ad_pic_url: '/pictures/wrapped-gift.svg?w=700&h=160&ground=peach&text=储值卡兑换',
        page_url: '/account/sv-card',
        bg_pic_url: '',
      }
      return { money: call.member.money, date, list: rowsOf(call, date), setting }
    },
    record: ({ date }, call) => ({ list: rowsOf(call, date) }),
    detail({ id }, { mall: { state }, member }) {
      // The ledger holds movements of other members and purses too. A bill outside the member's
      // own `money` and `subsidy` purses is refused like one that doesn't exist.
      const found = state.ledger.find(
        (each) =>
          each.id === Number(id) && each.owner === member.id && ['money', 'subsidy'].includes(each.purse),
      )
      if (!found) throw new Refusal('账单不存在')
      const { amount, time, text, kind } = found
      // A recharge gift is a ledger row of its own, tied to the payment only by owner and time.
      // Both must be booked with exactly the same time, or `send_price` shows zero.
      const gift = state.ledger.find(
        (each) => each.kind === 'gift' && each.time === time && each.owner === member.id,
      )
      // `type` runs the other way from `flag` in the lists: 0 is money in, 1 is money out. The
      // trade number is the digits of the time with the row's id behind them, which keeps rows of
      // the same moment apart.
      return {
        money: signed(amount),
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
