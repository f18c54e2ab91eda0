/*
 * Answers what a supporter does with crowdfunding orders: checkout, payment, list, confirmation
 * and parcel tracking. Most of the work is done by the mall's common order code, fed with kind
 * 'CF' and supportIn. What is special is the stage, which stageOf reads from both the order and
 * its project, so an order moves on when its project ends without being changed itself.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { CrowdfundOrderRow } from '../../../../src/shell/api/crowdfunding'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { confirm, ownOrder } from '../../../mall/handlers/orders'
import { lineOf, logisticsOf, statusText } from '../../../mall/handlers/orderViews'
import { payData } from '../../../mall/handlers/payment'
import { saleCheckout } from '../../../mall/handlers/saleCheckout'
import { pageOf } from '../../../mall/paged'
import type { State } from '../../../mall/state'
import { timeText } from '../../../mall/state/chinaTime'
import { isOpen, type Order } from '../../../mall/state/orders'
import { campaignPayTypes } from '../../../mall/state/payWays'
import { isSupport, projectIn, supportIn } from '../state/support'

/** 0 to be paid, 1 the project still runs, 2 it succeeded, 3 it failed; none for what has lapsed. */
function stageOf(state: State, order: Order) {
  // An open order comes first because its project doesn't matter until it is paid.
  if (isOpen(order)) return 0
  // Neither open nor counted as support: it has lapsed and belongs to no stage.
  if (!isSupport(order)) return undefined
  const { outcome } = projectIn(state, order)
  // A project without an outcome is still running, hence 1. Once it has succeeded the same order
  // gives 2, and 3 if it failed.
  return outcome ? { succeeded: 2, failed: 3 }[outcome] : 1
}

/**
 * Takes only orders that have a stage, since the stage picks the status text; the list below
 * filters out the others first. For stage 2 the text comes from the order's own progress. Payment
 * 2 isn't offered among the ways to pay.
 */
const rowOf =
  (state: State) =>
  (order: Order): CrowdfundOrderRow => ({
    order_id: order.id,
    order_no: order.order_no,
    status_text: ['待付款', '众筹中', statusText(order), '众筹失败'][stageOf(state, order)!]!,
    addtime: timeText(order.added_at),
    goods_list: order.lines.map(lineOf).map(({ name: goods_name, ...line }) => ({ ...line, goods_name })),
    total_price: yuan(order.pay_price),
    pay_type: order.payment,
    pay_type_list: campaignPayTypes.filter(({ payment }) => payment !== 2),
    is_pay: order.is_pay,
    is_cancel: order.is_cancel,
    is_send: order.is_send,
    is_confirm: order.is_confirm,
    express: order.parcel?.express ?? '',
  })

/**
 * Narrows ownOrder to crowdfunding, so that ids of the member's other orders are refused here.
 */
function orderOf(call: Call, id: string) {
  const order = ownOrder(call, id)
  if (order.kind !== 'CF') throw new Refusal('订单不存在')
  return order
}

/**
 * One checkout serves both preview and submit, so both look goods up through supportIn.
 */
const checkout = saleCheckout('CF', supportIn)

/** What members do for projects, from the checkout on. */
export const orders: Handlers<typeof ApiTable> = {
  crowdfunding: {
    crowdfunding_order_preview(sent, call) {
      // The common preview gives a list of ways, but these pages expect one number.
      const preview = checkout.preview(sent, call)
      // There is one way to each buyer: 1 it is sent, 2 it is collected.
      return { ...preview, send_type: (preview.send_type as string[]).includes('shop') ? 2 : 1 }
    },
    submit: checkout.submit,
    pay_data: payData,
    app_pay_data: payData,

    crowdfunding_order_list({ status, page }, { mall: { state }, member }) {
      const shown = state.orders
        .filter((order) => order.member_id === member.id && order.kind === 'CF')
        .filter((order) => {
          const stage = stageOf(state, order)
          // A negative status asks for all stages, yet lapsed orders stay out even then.
          return stage !== undefined && (Number(status) < 0 || stage === Number(status))
        })
        .sort((a, b) => b.added_at - a.added_at || b.id - a.id)
      return pageOf(shown, page, rowOf(state), 5)
    },
    // orderOf runs first, so an order of another kind is refused before anything is confirmed.
    order_confirm: ({ order_id }, call) => confirm(call, orderOf(call, order_id).id),
    express_detail({ order_id }, call) {
      const order = orderOf(call, order_id)
      // Without a parcel there is nothing to track, for instance before sending or when the buyer
      // collects.
      if (!order.parcel) throw new Refusal('暂无物流信息')
      return logisticsOf(call.mall.state, order)
    },
  },
}
