/*
 * Lets a member list, read, pay, cancel and give back bookings, and lets the counter write them
 * off. Requests for one booking pass through readable, which admits its buyer or the counter; own
 * narrows that to the buyer for paying, cancelling, refunds and the code. Where a booking stands
 * is derived from its flags and the refused set, not from one status field, so the tabs, the
 * refund mark and the guards depend on those being kept in step.
 */
import { payTypeText } from '../../../src/pay/payTypes'
import type { ApiTable } from '../../../src/shell/api'
import type { BookAnswer, BookField, BookOrderRecord } from '../../../src/shell/api/book'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { inStage, told } from '../../mall/handlers/orders'
import { payData } from '../../mall/handlers/payment'
import { pageOf } from '../../mall/paged'
import { drawnAddress, qrCode } from '../../mall/qrcode'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { cancelOrder, isOpen, type Order } from '../../mall/state/orders'
import { askBack, isUsable, showCode, writeOff } from '../state/orders'

/**
 * The codes are those that the checkout passes to payOrders: 4 for Alipay, 3 for the balance and 0
 * for the rest.
 */
const pay_type_list = [0, 4, 3].map((payment) => ({ payment, name: payTypeText(payment) }))

/** An address that any phone's camera opens. */
const codeOf = ({ origin }: State, { id }: Order) =>
  drawnAddress(qrCode(`${origin}/#/book/write-off?order_id=${id}`))

/**
 * Gives 1 only when a request ended in cancelling, so an unpaid booking that was merely cancelled
 * gives 0. A request still waiting gives 0 too, because askBack clears an earlier refusal.
 */
export const refundOf = ({ booking }: State, { id, apply_delete, is_cancel }: Order) => {
  if (apply_delete && is_cancel) return 1
  return booking.refused.has(id) ? 2 : 0
}

function recordOf(state: State, order: Order): BookOrderRecord {
  const line = order.lines[0]!
  // The offer may no longer be found; 0 then lets the price kept in the order line win in Math.max
  // below.
  const usual = state.booking.offers.find(({ id }) => id === line.goods_id)?.original_price ?? 0
  return {
    id: order.id,
    order_no: order.order_no,
    addtime: timeText(order.added_at),
    goods_id: line.goods_id,
    name: line.name,
    cover_pic: line.pic,
    original_price: yuan(Math.max(usual, line.original_price)),
    price: yuan(order.pay_price),
    pay_price: yuan(order.pay_price),
    attr: JSON.stringify(line.attr_list),
    is_pay: order.is_pay,
    is_use: order.is_confirm,
    is_comment: order.is_comment,
    is_cancel: order.is_cancel,
    apply_delete: order.apply_delete,
    is_refund: refundOf(state, order),
    offline_qrcode: order.code_ready ? codeOf(state, order) : '',
  }
}

/**
 * Selected options are joined into one text, so 染发咨询 and 造型教学 give 染发咨询、造型教学. With nothing
 * selected the text is empty and answersOf drops the field.
 */
const textOf = ({ default: value }: BookField) =>
  Array.isArray(value)
    ? value
        .filter(({ is_selected }) => is_selected)
        .map(({ name }) => name)
        .join('、')
    : (value ?? '')
/** What was left open isn't told. */
const answersOf = ({ booked = [] }: Order) =>
  booked
    .map((field): BookAnswer => ({ key: field.name, value: textOf(field), type: field.type }))
    .filter(({ value }) => value)

/** A booking that the member may read: as its buyer, as a clerk, or as the keeper of the store that was booked. */
function readable({ mall, member }: Call, id: unknown) {
  const order = mall.state.orders.find((each) => each.kind === 'BOOK' && each.id === Number(id))
  // A clerk counts for any booking, a keeper only for those of the own store. Without the test for
  // a set mch_id, a booking with mch_id 0 would match a member whose keeps_mch is 0.
  const atCounter = !!member.clerk_shop_id || (!!order?.mch_id && member.keeps_mch === order.mch_id)
  // An unknown id and somebody else's booking get the same refusal, so the answer doesn't tell
  // which ids exist.
  if (!order || (order.member_id !== member.id && !atCounter)) throw new Refusal('预约不存在')
  return { order, atCounter }
}
function own(call: Call, id: unknown) {
  // Clerks and keepers pass readable and are stopped by the next check unless the booking is
  // theirs.
  const { order } = readable(call, id)
  if (order.member_id !== call.member.id) throw new Refusal('只有预约人可以操作')
  return order
}

/** 0 to be paid, 1 to be used, 2 used, 3 refunds, asked for or decided. */
const stands = (state: State, order: Order, status: number) =>
  [
    isOpen(order),
    isUsable(order),
    !!order.is_confirm,
    !!order.apply_delete || state.booking.refused.has(order.id),
  ][status]

export const orders: Handlers<typeof ApiTable> = {
  book: {
    order_list({ status, page }, { mall: { state }, member }) {
      const mine = inStage(
        state.orders.filter(({ kind, member_id }) => kind === 'BOOK' && member_id === member.id),
        -1,
      )
      // The status is an index into the list in stands, and -1 shows all. Tabs can overlap: after
      // a refusal apply_delete is 0 again, so the booking shows under 1 as usable and under 3 as
      // decided. An index outside the list yields undefined and so an empty tab.
      const shown =
        Number(status) === -1 ? mine : mine.filter((order) => stands(state, order, Number(status)))
      return { ...pageOf(shown, page, (order) => recordOf(state, order)), pay_type_list }
    },
    order_detail({ id }, call) {
      const { order } = readable(call, id)
      return { ...recordOf(call.mall.state, order), orderForm: answersOf(order), pay_type_list }
    },
    order_pay({ id, pay_type }, call) {
      // Ownership is settled first, and payData then gets the id of the booking that was found,
      // not the one that was sent.
      const { id: order_id } = own(call, id)
      if (pay_type === 'HUODAO_PAY') throw new Refusal('请选择有效的支付方式')
      return payData({ order_id: String(order_id), pay_type }, call)
    },
    order_cancel({ id }, call) {
      const order = own(call, id)
      if (!isOpen(order)) throw new Refusal('该预约不能取消')
      cancelOrder(call.mall.state, order)
      return told('预约已取消')
    },
    order_refund({ order_id }, call) {
      const order = own(call, order_id)
      // A free booking is usable as well, but there is no money to give back, hence the second
      // test.
      if (!isUsable(order) || !order.pay_price) throw new Refusal('该预约不能申请退款')
      askBack(call.mall.state, order)
      return told('申请退款成功')
    },
    get_qrcode({ order_no }, call) {
      const { state } = call.mall
      // An order number that matches nothing passes undefined on, which becomes NaN and ends in
      // the refusal for a missing booking.
      const order = own(call, state.orders.find((each) => each.order_no === order_no)?.id)
      if (!isUsable(order)) throw new Refusal('该预约无需核销')
      // Showing the code also schedules the visit: later receives the order if it is still usable
      // by then, so this request has an effect beyond its answer.
      showCode(state, order)
      return { url: codeOf(state, order) }
    },
    write_off({ order_id }, call) {
      const { order, atCounter } = readable(call, order_id)
      if (!atCounter) throw new Refusal('您还不是核销员')
      // writeOff throws for a booking that is used, cancelled, unpaid or waiting for a refund, so
      // the clerk is noted only once it has gone through.
      writeOff(call.mall.state, order)
      order.clerk_id = call.member.id
      return told('核销成功')
    },
  },
}
