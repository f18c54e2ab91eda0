import type { ApiTable } from '../../../src/shell/api'
import type { MchOrderListRow } from '../../../src/shell/api/mch/order'
import { refundOf as bookingState } from '../../booking/handlers/orders'
import { decide } from '../../booking/state/orders'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { told } from '../../mall/handlers/orders'
import { stageOf } from '../../mall/handlers/orderViews'
import { pageOf } from '../../mall/paged'
import { decideCancellation } from '../../mall/state/orderLife'
import { isMeantBy, type Order } from '../../mall/state/orders'
import { carriers, decideRefund } from '../../mall/state/refunds'
import { changePrice, sendByHand } from '../state/orders'
import { ownMerchant } from './keeper'
import { bookingRefundOf, detailOf, refundDetailOf, refundRowOf, rowOf, sendInfoOf } from './orderViews'

type Kind = Order['kind']

/** The orders of a kind in the shop that the member keeps. */
function ordersOf(call: Call, kind: Kind) {
  const { id } = ownMerchant(call)
  return call.mall.state.orders.filter((order) => order.mch_id === id && order.kind === kind)
}
function orderOf(call: Call, id: unknown, kind: Kind) {
  const order = ordersOf(call, kind).find((each) => each.id === Number(id))
  if (!order) throw new Refusal('订单不存在')
  return order
}

const FORMING = 2
const AFTER_SALE = 5
const CANCELLED = 6
/**
 * 1 to be paid, 2 to be sent, 3 on its way, 4 received. Nobody waits for what a forming group may order, or for a booking
 * that is asked back.
 */
function stands(order: Order) {
  if (order.kind === 'BOOK' && order.apply_delete) return undefined
  if (order.is_cancel) return CANCELLED
  return order.group?.status === FORMING ? undefined : stageOf(order)! + 1
}

interface Asked {
  status: string
  page: string
  keyword: string
}
interface SentOrder {
  order_id: string
  send_type?: string
  is_express?: string
  express?: string
  express_no?: string
  words?: string
}

function send(sent: SentOrder, call: Call, kind: Kind) {
  const { state } = call.mall
  const order = orderOf(call, sent.order_id, kind)
  const { express = '', express_no = '', words } = sent
  const service = sent.send_type === 'none' ? undefined : Number(sent.is_express)
  if (service !== 1) sendByHand(state, order, { service })
  else {
    if (!carriers.includes(express)) throw new Refusal('请选择快递公司')
    if (!express_no.trim()) throw new Refusal('请输入快递单号')
    sendByHand(state, order, { parcel: { express, express_no: express_no.trim() }, words })
  }
  return told('发货成功')
}

/** What merchants do with the orders of a kind. */
const stepsFor = (kind: Kind) => ({
  list({ status, page, keyword }: Asked, call: Call) {
    const orders = ordersOf(call, kind).filter(isMeantBy(keyword))
    if (Number(status) === AFTER_SALE) {
      const refunds = call.mall.state.refunds.filter(({ order }) => orders.includes(order))
      refunds.sort((a, b) => b.asked_at - a.asked_at)
      return pageOf(refunds, page, (refund): MchOrderListRow => refundRowOf(refund))
    }
    const shown = orders.filter((order) => stands(order) === Number(status))
    shown.sort((a, b) => b.added_at - a.added_at)
    return pageOf(shown, page, (order): MchOrderListRow => rowOf(order))
  },
  detail: ({ id }: { id: string }, call: Call) => detailOf(call.mall.state, orderOf(call, id, kind)),
  send_info: ({ id }: { id: string }, call: Call) => sendInfoOf(orderOf(call, id, kind)),
  send: (sent: SentOrder, call: Call) => send(sent, call, kind),
})

/** The same for their buyers' requests, which bookings don't have. */
function refundsFor(kind: Kind) {
  function refundOf(call: Call, id: string) {
    const refund = call.mall.state.refunds.find((each) => each.id === Number(id))
    if (!refund) throw new Refusal('售后申请不存在')
    orderOf(call, refund.order.id, kind)
    return refund
  }
  return {
    refund_detail({ id }: { id: string }, call: Call) {
      const refund = refundOf(call, id)
      return refundDetailOf(refund.order, refundRowOf(refund), refund)
    },
    refund({ id, action }: { id: string; action: string }, call: Call) {
      const refund = refundOf(call, id)
      if (refund.status || refund.is_agree) throw new Refusal('该申请已处理')
      decideRefund(refund, action === 'pass')
      return told(action === 'pass' ? '已同意买家的申请' : '已拒绝买家的申请')
    },
  }
}

const mall = { ...stepsFor(undefined), ...refundsFor(undefined) }
const group = { ...stepsFor('PINTUAN'), ...refundsFor('PINTUAN') }
const sale = { ...stepsFor('MIAOSHA'), ...refundsFor('MIAOSHA') }
const booking = stepsFor('BOOK')

const kinds: Record<string, Kind> = { order: undefined, ptorder: 'PINTUAN', msorder: 'MIAOSHA' }
function answer(call: Call, { id, type }: { id: string; type: string }, agreed: boolean) {
  if (!(type in kinds)) throw new Refusal('订单不存在')
  const order = orderOf(call, id, kinds[type])
  if (!order.apply_delete || order.is_cancel) throw new Refusal('该申请已处理')
  decideCancellation(call.mall.state, order, agreed)
  return told('操作成功')
}

export const orders: Handlers<typeof ApiTable> = {
  mch: {
    order: {
      ...mall,
      ptlist: group.list,
      ptdetail: group.detail,
      ptsend_info: group.send_info,
      ptsend: group.send,
      ptrefund_detail: group.refund_detail,
      ptrefund: group.refund,

      mslist: sale.list,
      msdetail: sale.detail,
      mssend_info: sale.send_info,
      mssend: sale.send,
      msrefund_detail: sale.refund_detail,
      msrefund: sale.refund,

      yylist(asked, call) {
        if (Number(asked.status) !== AFTER_SALE) return booking.list(asked, call)
        const { state } = call.mall
        const shown = ordersOf(call, 'BOOK')
          .filter(isMeantBy(asked.keyword))
          .filter((order) => order.apply_delete || bookingState(state, order))
        shown.sort((a, b) => (b.asked_at ?? b.added_at) - (a.asked_at ?? a.added_at))
        return pageOf(shown, asked.page, (order) => bookingRefundOf(order, bookingState(state, order)))
      },
      yydetail: booking.detail,
      yysend_info: booking.send_info,
      yysend: booking.send,
      yyrefund_detail({ id }, call) {
        const order = orderOf(call, id, 'BOOK')
        return refundDetailOf(order, bookingRefundOf(order, bookingState(call.mall.state, order)))
      },
      yyrefund({ id, action }, call) {
        const order = orderOf(call, id, 'BOOK')
        if (!order.apply_delete || order.is_cancel) throw new Refusal('该申请已处理')
        decide(call.mall.state, order, action === 'pass')
        return told(action === 'pass' ? '已同意，款项原路退回' : '已拒绝买家的申请')
      },

      bargainsend_info: mall.send_info,
      bargainsend: mall.send,

      /** UU rides in the city only, where the goods aren't large. */
      send_type({ order_id }, call) {
        const order = orderOf(call, order_id, undefined)
        if (order.delivery !== 'waimai' || order.is_send) throw new Refusal('该订单不需要配送')
        return { is_mch: 1, is_uu: Number(order.lines.length === 1), is_dada: 0 }
      },
      edit_price({ order_id, type, price }, call) {
        const order = ordersOf(call, undefined)
          .concat(ordersOf(call, 'PINTUAN'), ordersOf(call, 'BOOK'))
          .find(({ id }) => id === Number(order_id))
        if (!order) throw new Refusal('订单不存在')
        changePrice(order, type, price)
        return told('改价成功')
      },
      agree: (sent, call) => answer(call, sent, true),
      refuse: (sent, call) => answer(call, sent, false),
    },
  },
}
