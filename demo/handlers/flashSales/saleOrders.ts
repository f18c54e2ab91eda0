/*
 * Answers the checkout and order requests under the `miaosha` key. Preview and submission go to
 * the flash sale state, while paying, confirming and pickup codes are passed on to shared order
 * and payment handlers. The order list reads `state.orders` and picks its rows by member and
 * `kind`, so these orders live beside the other kinds rather than in a store of their own.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Call, Handlers } from '../../answer'
import { pageOf } from '../../paged'
import { draftSale, previewSale } from '../../state/flashSales/saleOrder'
import { checkCampaignWay } from '../../state/payWays'
import { addressFor, chosenAddress, made, once, type SentForm } from '../checkout'
import { confirm, inStage, pickupCode } from '../orders'
import { refundRowOf, rowOf } from '../orderViews'
import { payData } from '../payment'

/**
 * The way of paying is checked before `draftSale` runs, so a refusal there leaves no half-made
 * order behind.
 */
function submit(call: Call, sent: SentForm) {
  const buyer = { member: call.member, address: chosenAddress(call, sent.address_id) }
  checkCampaignWay(sent.payment)
  return made(call, [draftSale(call.mall.state, buyer, sent, call.store_id)])
}

/** What was bought in flash sales, from the checkout on. */
export const saleOrders: Handlers<typeof ApiTable> = {
  miaosha: {
    submit_preview: ({ goods_info, address_id }, call) =>
      previewSale(
        call.mall.state,
        { member: call.member, address: addressFor(call, address_id) },
        goods_info,
      ),
    submit: (sent, call) => once(call, sent as SentForm, () => submit(call, sent as SentForm)),
    pay_data: payData,
    app_pay_data: payData,

    order_list({ status, order_id, page }, { mall: { state }, member }) {
      const mine = state.orders.filter((order) => order.member_id === member.id && order.kind === 'MIAOSHA')
      // Status 4 lists refunds instead of orders. `includes` compares references, so a refund
      // shows up only if it holds the very order object found in `state.orders`.
      if (Number(status) === 4) {
        const refunds = state.refunds.filter(({ order }) => mine.includes(order)).reverse()
        return pageOf(refunds, page, (refund) => refundRowOf(state, refund))
      }
      // Status 5 shows the cancelled orders in reverse of their stored order; other values are
      // left to `inStage`.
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
