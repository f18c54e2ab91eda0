/*
 * Serves flash-sale orders from preview to pickup by lending the mall's general order handlers the
 * price and limits of saleIn. What sets these orders apart in state.orders is the kind MIAOSHA.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../mall/answer'
import { confirm, inStage, pickupCode } from '../../mall/handlers/orders'
import { refundRowOf, rowOf } from '../../mall/handlers/orderViews'
import { payData } from '../../mall/handlers/payment'
import { saleCheckout } from '../../mall/handlers/saleCheckout'
import { pageOf } from '../../mall/paged'
import { saleIn } from '../state/saleIn'

const checkout = saleCheckout('MIAOSHA', saleIn)

/** What was bought in flash sales, from the checkout on. */
export const saleOrders: Handlers<typeof ApiTable> = {
  miaosha: {
    submit_preview: checkout.preview,
    submit: checkout.submit,
    pay_data: payData,
    app_pay_data: payData,

    order_list({ status, order_id, page }, { mall: { state }, member }) {
      const mine = state.orders.filter((order) => order.member_id === member.id && order.kind === 'MIAOSHA')
      if (Number(status) === 4) {
        // Refunds are matched by identity, so refund.order must be the very object in
        // state.orders. filter has made a new array, so reverse does not disturb state.refunds.
        const refunds = state.refunds.filter(({ order }) => mine.includes(order)).reverse()
        return pageOf(refunds, page, (refund) => refundRowOf(state, refund))
      }
      // Cancelled orders are picked here, latest added first; other stages are left to inStage.
      const shown =
        Number(status) === 5
          ? mine.filter(({ is_cancel }) => is_cancel).toReversed()
          : inStage(mine, status, order_id)
      return pageOf(shown, page, (order) => rowOf(state, order))
    },
    order_confirm: ({ order_id }, call) => confirm(call, order_id),
    get_qrcode: ({ order_no }, call) => pickupCode(call, order_no),
  },
}
