/*
 * Answers the requests about a member's orders: lists, details, cancelling, confirming receipt,
 * pickup codes and parcel tracking. Each one that names an order finds it through `readableOrder`,
 * or through `ownOrder` when it is for the buyer alone. What is wrong is thrown as a `Refusal`
 * before anything changes, and the changes themselves are left to the state's functions. Lists are
 * cut by `pageOf` and their rows made by the order views.
 */
import { payTypeText } from '../../../src/pay/payTypes'
import type { ApiTable } from '../../../src/shell/api'
import { saleCardCode } from '../../account/money/handlers/cards'
import { hasUsedCard } from '../../account/money/state/cards'
import { Refusal, Reply, type Call, type Handlers } from '../answer'
import { pageOf } from '../paged'
import { askToCancel, receiveOrder } from '../state/orderLife'
import { cancelOrder, isOpen, type Order } from '../state/orders'
import { detailOf } from './orderDetails'
import { codeOf, logisticsOf, refundRowOf, rowOf, stageOf } from './orderViews'

/** An order that the member may read: their own, or one of the store that they keep. */
export function readableOrder({ mall, member }: Call, id: unknown) {
  // A missing or unreadable id becomes NaN, which equals no order's id, so it ends in the same
  // refusal as somebody else's order.
  const order = mall.state.orders.find((each) => each.id === Number(id))
  // `keeps_mch` must be set before it is compared; otherwise a member who keeps no store could
  // match orders whose `mch_id` is just as empty.
  const mine = order?.member_id === member.id || (!!member.keeps_mch && order?.mch_id === member.keeps_mch)
  if (!order || !mine) throw new Refusal('订单不存在')
  return order
}
/** An order that the member may change. */
export function ownOrder(call: Call, id: unknown) {
  const order = readableOrder(call, id)
  if (order.member_id !== call.member.id) throw new Refusal('只有买家可以操作')
  return order
}

/**
 * An answer without data but with a message, which takes the place of the empty `msg` that the
 * mall puts in by default.
 */
export const told = (msg: string) => new Reply(null, { msg })

/** An open order is gone at once; a paid one waits for the merchant. */
export function revoke(call: Call, id: unknown) {
  const { state } = call.mall
  const order = ownOrder(call, id)
  // All the refusals stand before the first change, so a refused request leaves the order as it
  // was. `apply_delete` stops a second request while the first one waits.
  if (order.is_cancel) throw new Refusal('订单已取消')
  if (order.is_send) throw new Refusal('商家已发货，请在收货后申请售后')
  if (hasUsedCard(state, order)) throw new Refusal('随订单获得的卡券已使用，不能取消')
  if (order.apply_delete) throw new Refusal('取消申请已提交，请等待商家处理')
  if (isOpen(order)) {
    cancelOrder(state, order)
    return told('订单已取消')
  }
  askToCancel(state, order)
  return told('取消申请已提交，商家同意后将原路退款')
}

export function confirm(call: Call, id: unknown) {
  const order = ownOrder(call, id)
  if (order.is_confirm) throw new Refusal('订单已确认收货')
  // Sending must come before receipt, and a cancelled order can't be received even if it was sent.
  if (!order.is_send || order.is_cancel) throw new Refusal('商家还没有发货')
  receiveOrder(call.mall.state, order)
  return told('确认收货成功')
}

export function pickupCode(call: Call, order_no: string) {
  // Only the number is known here, so it is turned into an id for `ownOrder` to check the buyer.
  // An unknown number gives undefined and is refused there as a missing order.
  const order = ownOrder(call, call.mall.state.orders.find((each) => each.order_no === order_no)?.id)
  if (order.delivery !== 'shop' || order.is_confirm || order.is_cancel) throw new Refusal('该订单无需核销')
  return { url: codeOf(call.mall.state, order) }
}

/**
 * Orders added at the same moment are told apart by id, the higher one first.
 */
const newestFirst = (a: Order, b: Order) => b.added_at - a.added_at || b.id - a.id

/** Orders of a state, -1 for all. An order that was cancelled before it was paid is in no list. */
export const inStage = (orders: Order[], status: unknown, order_id?: unknown) =>
  orders
    .filter((order) =>
      Number(status) === -1 ? order.is_pay || !order.is_cancel : stageOf(order) === Number(status),
    )
    .filter(({ id }) => !order_id || id === Number(order_id))
    .sort(newestFirst)

const pay_type_list = [0, 4, 3].map((payment) => ({ payment, name: payTypeText(payment) }))

export const orders: Handlers<typeof ApiTable> = {
  order: {
    list({ status, order_id, page }, { mall: { state }, member }) {
      // Orders with a `kind` are left out here, and thereby from the refunds below too.
      const mine = state.orders.filter((order) => order.member_id === member.id && !order.kind)
      // Status 4 isn't a stage of `stageOf`: it asks for refund requests, which have rows of
      // another shape.
      if (Number(status) !== 4) {
        const shown = inStage(mine, status, order_id)
        return { ...pageOf(shown, page, (order) => rowOf(state, order)), pay_type_list }
      }
      const refunds = state.refunds.filter(
        ({ order }) => mine.includes(order) && (!order_id || order.id === Number(order_id)),
      )
      // `reverse` works in place, which is harmless to the state because `filter` has made a new
      // array.
      return { ...pageOf(refunds.reverse(), page, (refund) => refundRowOf(state, refund)), pay_type_list }
    },
    detail: ({ order_id }, call) => detailOf(call.mall.state, readableOrder(call, order_id)),
    revoke: ({ order_id }, call) => revoke(call, order_id),
    confirm: ({ order_id }, call) => confirm(call, order_id),
    get_qrcode: ({ order_no, order_type }, call) =>
      order_type === 'verify_card' ? saleCardCode(call, order_no) : pickupCode(call, order_no),
    express_detail({ order_id }, call) {
      // Readable is enough here, so whoever keeps the store can follow the parcel as well as the
      // buyer.
      const order = readableOrder(call, order_id)
      if (!order.parcel) throw new Refusal('暂无物流信息')
      return logisticsOf(call.mall.state, order)
    },
  },
}
