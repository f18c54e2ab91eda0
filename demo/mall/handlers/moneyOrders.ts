/*
 * Answers two lists of orders together with money totals: the rebates that a member earns, and the
 * orders of the shop that a member keeps. The rows follow the requested status and page, while the
 * totals are taken before that status filter and so stay the same from tab to tab. Amounts are
 * added in cents and converted at the end.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { earningOrders, RATE, rebateOf, releasedBy } from '../../account/money/state/rebates'
import { Refusal, type Handlers } from '../answer'
import { pageOf } from '../paged'
import { timeText } from '../state/chinaTime'
import type { Order } from '../state/orders'
import { inStage } from './orders'
import { lineOf } from './orderViews'

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** Lists of orders for the sake of the money in them. */
export const moneyOrders: Handlers<typeof ApiTable> = {
  order: {
    rebate_list({ status, order_id, page }, { mall: { state }, member }) {
      const earning = inStage(earningOrders(state, member.id), 3, order_id)
      const releasedOf = (order: Order) => releasedBy(order, state.now())
      const released = sum(earning.map(releasedOf))
      // 1 once the whole rebate has been released and 0 before, to be compared with the status
      // sent. A status of -1 shows both.
      const isDone = (order: Order) => Number(releasedOf(order) === rebateOf(order))
      const shown = earning.filter((order) => Number(status) === -1 || isDone(order) === Number(status))
      // allzong is what is still to be released: rebates of 1000 cents with 400 released give 600
      // there and 400 in allyifan.
      return {
        ...pageOf(shown, page, (order) => ({
          order_id: order.id,
          order_no: order.order_no,
          goods_list: order.lines.map(lineOf),
          total_price: yuan(order.pay_price),
          rebate_price: yuan(rebateOf(order)),
        })),
        allzong: yuan(sum(earning.map(rebateOf)) - released),
        allyifan: yuan(released),
        khsf: RATE,
        allts: 1000 / RATE,
        allnum: earning.length,
      }
    },
  },
  mch: {
    order: {
      store_list({ status, order_id, page }, { mall: { state }, member }) {
        if (!member.keeps_mch) throw new Refusal('您还没有开通店铺')
        const all = state.orders.filter(
          ({ mch_id, kind }) => mch_id === member.keeps_mch && kind !== 'BOOK' && kind !== 'CF',
        )
        // Cancelled orders don't count as income even when they were paid.
        const paid = all.filter(({ is_pay, is_cancel }) => is_pay && !is_cancel)
        // allyifan is the part of allzong whose orders are confirmed: 5000 cents confirmed and
        // 3000 not yet give 8000 and 5000.
        const figures = {
          allzong: yuan(sum(paid.map(({ pay_price }) => pay_price))),
          allyifan: yuan(sum(paid.map((order) => (order.is_confirm ? order.pay_price : 0)))),
        }
        // Status 4 lists refunds instead of orders, so one order can appear in several rows, each
        // with just the line it concerns.
        if (Number(status) !== 4) {
          const rows = pageOf(inStage(all, status, order_id), page, (order) => ({
            order_id: order.id,
            goods_list: order.lines.map(lineOf),
            addtime: timeText(order.added_at),
          }))
          return { ...rows, ...figures }
        }
        // Compares the objects themselves, so a refund must hold the very order that is in
        // state.orders, not a copy.
        const refunds = state.refunds.filter(({ order }) => all.includes(order))
        const rows = pageOf(refunds, page, ({ id, order, line }) => ({
          order_id: order.id,
          order_refund_id: id,
          goods_list: [lineOf(line)],
          addtime: timeText(order.added_at),
        }))
        return { ...rows, ...figures }
      },
    },
  },
}
