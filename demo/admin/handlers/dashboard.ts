/*
 * Answers the administration's start screen with key figures, counts of waiting work and the
 * points of a sales chart. Both handlers that read sales call administrator first, then narrow the
 * mall's orders to the store of the call and turn the sent dates into a period. Nothing here
 * changes state.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Call, Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { stageOf } from '../../mall/handlers/orderViews'
import { isWithin, paidWithin, periodOf, salesPoints, sumsOf } from '../state/sales'
import { waitingApplications } from './applications'
import { merchantWithdrawals } from './withdrawals'

const ordersOf = ({ mall: { state }, store_id }: Call) =>
  state.orders.filter((order) => order.store_id === store_id)

export const dashboard: Handlers<typeof ApiTable> = {
  admin: {
    index: {
      // A member without the flag gets 0, so the field is there in each answer.
      check: (_, { member: { nickname, avatar_url, is_admin } }) => ({
        user_info: { nickname, avatar_url, is_admin: is_admin ?? 0 },
      }),

      index(sent, call) {
        administrator(call)
        const { state } = call.mall
        const orders = ordersOf(call)
        const period = periodOf(sent)
        // Chosen by when they were placed, while the paid sums go by paid_at: an order placed
        // yesterday and paid today adds to today's pay_num, not to today's wait_send_num.
        const made = orders.filter(({ added_at }) => isWithin(added_at, period))
        const inStage = (of: typeof orders, stage: number) =>
          of.filter((order) => stageOf(order) === stage).length
        const { order_num, total_pay_price } = sumsOf(paidWithin(orders, period))
        // all_data keeps to the period; new_msg_num ignores it and counts whatever waits now. An
        // order with several open refunds counts once in pro_order.
        return {
          all_data: {
            pay_num: order_num,
            pay_price: total_pay_price.toFixed(2),
            wait_pay_num: inStage(made, 0),
            wait_send_num: inStage(made, 1),
            pro_order: made.filter((order) =>
              state.refunds.some((refund) => refund.order === order && refund.status === 0),
            ).length,
          },
          new_msg_num: {
            order_num: inStage(orders, 1),
            review_num: waitingApplications(state).length,
            cash_num: merchantWithdrawals(state, 0).length,
          },
        }
      },

      chart(sent, call) {
        administrator(call)
        // The clock cuts off what is still to come: for today at 10:20 there are eleven hourly
        // points, 0 to 10.
        return { list: salesPoints(ordersOf(call), periodOf(sent), call.mall.state.now()) }
      },
    },
  },
}
