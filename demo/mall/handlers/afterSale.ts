/*
 * Lets members ask for a refund of goods they ordered, send them back and look at how it stands.
 * Requests start from an order line, found by its own id or through its order, and `refundable`
 * decides whether it qualifies. Later steps start from the refund record, found by `refundOf`,
 * which leads back to its order. Group and flash sales reuse the same previews and details.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { RefundPreview } from '../../../src/shell/api/records/orders'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../answer'
import { textsOf } from '../json'
import type { Order, OrderedGoods } from '../state/orders'
import { askRefund, carriers, refundPrice, sendBack } from '../state/refunds'
import { canRefund } from './orderDetails'
import { ownOrder, readableOrder, told } from './orders'
import { lineOf, refundDetailOf } from './orderViews'

type Chosen = { order: Order; line: OrderedGoods }

/** A line of the member's own orders that can still be given back. */
function refundable(call: Call, find: (order: Order) => OrderedGoods | undefined): Chosen {
  // The callback picks the line within an order. The first of the member's orders for which it
  // yields one is used.
  const { state } = call.mall
  const order = state.orders.find((each) => each.member_id === call.member.id && find(each))
  const line = order && find(order)
  if (!line || !order.is_send || !canRefund(state, order)) throw new Refusal('该商品不支持售后')
  // Refunds are matched by the line object itself, not by id, so a refund must hold the very
  // object that stands in the order.
  if (state.refunds.some((refund) => refund.line === line))
    throw new Refusal('已申请过售后，请在售后列表查看')
  return { order, line }
}
const byLine = (call: Call, id: string) =>
  refundable(call, ({ lines }) => lines.find((line) => line.id === Number(id)))
/**
 * Group orders are asked about by order id, and their first line stands for the whole.
 */
const byOrder = (call: Call, id: string) =>
  refundable(call, (order) => (ownOrder(call, id) === order ? order.lines[0] : undefined))

const previewOf = ({ order, line }: Chosen): RefundPreview => ({
  ...lineOf(line),
  order_detail_id: line.id,
  refund_price: yuan(refundPrice(order, line)),
})

function refundOf(call: Call, id: string) {
  const refund = call.mall.state.refunds.find((each) => each.id === Number(id))
  if (!refund) throw new Refusal('售后记录不存在')
  // Called for its check alone; the order it returns is not used.
  readableOrder(call, refund.order.id)
  return refund
}
const detail = ({ order_refund_id }: { order_refund_id: string }, call: Call) =>
  refundDetailOf(call.mall.state, refundOf(call, order_refund_id))

export const afterSale: Handlers<typeof ApiTable> = {
  order: {
    refund_preview: ({ order_detail_id }, call) => previewOf(byLine(call, order_detail_id)),
    refund({ order_detail_id, type, desc, pic_list }, call) {
      // The same check as in the preview runs again, since the line may have stopped qualifying in
      // between.
      const { order, line } = byLine(call, order_detail_id)
      // Blanks alone are refused, but the description is passed on as typed.
      if (!desc.trim()) throw new Refusal('请填写申请说明')
      askRefund(call.mall.state, order, line, { type: Number(type), desc, pics: textsOf(pic_list) })
      return told('申请已提交，请等待商家处理')
    },
    refund_send({ order_refund_id, express, express_no }, call) {
      const refund = refundOf(call, order_refund_id)
      // Asks for the member's own order, on top of the check in `refundOf`.
      ownOrder(call, refund.order.id)
      // Goods are sent back once, and only after the request was agreed to.
      if (!refund.is_agree || refund.is_user_send) throw new Refusal('现在不需要寄回商品')
      if (!carriers.includes(express) || !express_no) throw new Refusal('请填写快递信息')
      sendBack(call.mall.state, refund, { express, express_no })
      return told('提交成功，商家收到后会尽快处理')
    },
    refund_detail: detail,
  },
  group: {
    order: {
      refund_preview: ({ order_id }, call) => previewOf(byOrder(call, order_id)),
      refund_detail: detail,
    },
  },
  miaosha: {
    refund_preview: ({ order_detail_id }, call) => previewOf(byLine(call, order_detail_id)),
    refund_detail: detail,
  },
}
