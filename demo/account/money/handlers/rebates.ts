/*
 * Shows the rebates that a member's orders earn, split into what is still pending and what has
 * been released. No releases are stored here: `releasedBy` tells how much of an order's rebate is
 * out by a given time, and the rest is worked out from that. The pending list builds on the
 * released one, since a release lowers what is pending.
 */
import type { ApiTable } from '../../../../src/shell/api'
import { yuan } from '../../../../src/shell/texts/money'
import type { Call, Handlers } from '../../../mall/answer'
import { timeText } from '../../../mall/state/chinaTime'
import type { Order } from '../../../mall/state/orders'
import { monthLimits, monthOf, signed } from '../state/movements'
import { earningOrders, rebateOf, releasedBy } from '../state/rebates'

const earning = ({ mall, member }: Call) => earningOrders(mall.state, member.id)
const dayOf = (time: number) => timeText(time).slice(0, 10)
/**
 * The first line's name stands for the whole order, so an order needs at least one line.
 */
const nameOf = ({ lines }: Order) => lines[0]!.name

/** What was released in a month, order by order. */
function releases(call: Call, month: string) {
  const [begin, end] = monthLimits(month)
  // `end` belongs to the next month, hence the 1 taken off. The running month stops at the
  // present, so releases still to come don't show.
  const until = Math.min(end - 1, call.mall.state.now())
  return earning(call)
    .map((order) => {
      const released = releasedBy(order, until)
      // A month's amount is the difference of two running totals: 500 out by `until` and 300 out
      // just before `begin` make 200.
      return { order, date: dayOf(until), released, amount: released - releasedBy(order, begin - 1) }
    })
    .filter(({ amount }) => amount > 0)
}

const releasedRows = (call: Call, month: string) =>
  releases(call, month).map(({ order, date, amount, released }) => ({
    content: `返券释放 ${nameOf(order)}`,
    date,
    price: yuan(amount),
    yifan: yuan(released),
  }))

function pendingRows(call: Call, month: string) {
  // Earned rows belong to the month in which the order was confirmed; released rows can come from
  // orders of earlier months.
  const earned = earning(call)
    .filter(({ confirmed_at }) => monthOf(confirmed_at!) === month)
    .map((order) => ({
      content: `购物返券 ${nameOf(order)}`,
      date: dayOf(order.confirmed_at!),
      price: signed(rebateOf(order)),
      flag: 1,
      dai: yuan(rebateOf(order)),
    }))
  // `dai` is what remains after the release: a rebate of 1000 with 200 released leaves 800.
  const released = releases(call, month).map(({ order, date, amount, released }) => ({
    content: `返券释放 ${nameOf(order)}`,
    date,
    price: signed(-amount),
    flag: 0,
    dai: yuan(rebateOf(order) - released),
  }))
  // The dates put the year first, so comparing text puts the newest on top. On the same day
  // releases stay ahead of earnings, as the sort is stable.
  return [...released, ...earned].sort((a, b) => b.date.localeCompare(a.date))
}

function totals(call: Call) {
  const orders = earning(call)
  const released = orders.reduce((sum, order) => sum + releasedBy(order, call.mall.state.now()), 0)
  const all = orders.reduce((sum, order) => sum + rebateOf(order), 0)
  // Both sums come from the same orders, so pending and released add up to the whole rebate.
  return { dai: yuan(all - released), yifan: yuan(released) }
}

export const rebates: Handlers<typeof ApiTable> = {
  recharge: {
    daifang_index(_, call) {
      const date = monthOf(call.mall.state.now())
      return { money: call.member.money, date, list: pendingRows(call, date), dai: totals(call).dai }
    },
    daifang: ({ date }, call) => ({ list: pendingRows(call, date) }),
    yifan(sent, call) {
      // The first request may come without a month and then gets the current one.
      const date = sent.date ?? monthOf(call.mall.state.now())
      return { money: call.member.money, date, list: releasedRows(call, date), yifan: totals(call).yifan }
    },
  },
}
