/*
 * Serves a member's group-buy orders: the list with its tabs, the details, cancelling, confirming
 * and the pickup code. Requests that name an order by its id go through groupOrder, which settles
 * what is overdue and refuses other kinds before a handler shared with the mall takes over. The
 * pickup code goes by order number and is left to the shared handler alone.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { PtOrderRow } from '../../../../src/shell/api/records/groups'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { ptDetailOf, ptStatusText } from '../../../mall/handlers/orderDetails'
import { confirm, pickupCode, readableOrder, revoke } from '../../../mall/handlers/orders'
import { lineOf, mchOf, refundRowOf } from '../../../mall/handlers/orderViews'
import { pageOf } from '../../../mall/paged'
import type { State } from '../../../mall/state'
import { timeParts } from '../../../mall/state/chinaTime'
import type { Order } from '../../../mall/state/orders'
import { endOverdue, groupOf, missingIn } from '../state/groups'

function groupOrder(call: Call, id: string) {
  // Statuses don't move with the clock by themselves, so this comes first: what is read next
  // already shows a failed group or a lapsed payment.
  endOverdue(call.mall.state)
  const order = readableOrder(call, id)
  if (order.kind !== 'PINTUAN') throw new Refusal('订单不存在')
  return order
}

function rowOf(state: State, order: Order): PtOrderRow {
  const { status, ends_at } = order.group!
  // An unpaid order has no seat yet and finds no group, nor does one bought alone; `surplus` is
  // then 0. A group of 3 with 2 seats taken gives 1.
  const group = groupOf(state, order.id)
  return {
    order_id: order.id,
    order_no: order.order_no,
    mch: mchOf(state, order),
    status_text: ptStatusText(order),
    goods_list: order.lines.map(lineOf),
    total_price: yuan(order.pay_price),
    is_send: order.is_send,
    is_confirm: order.is_confirm,
    is_comment: order.is_comment,
    is_cancel: order.is_cancel,
    apply_delete: order.apply_delete,
    status,
    is_group: Number(!!order.group!.oid),
    surplus: group ? missingIn(group) : 0,
    count_down: 1,
    limit_time_ms: status < 3 ? timeParts(ends_at) : undefined,
    offline: order.delivery === 'shop' ? 2 : 1,
  }
}

export const groupOrders: Handlers<typeof ApiTable> = {
  group: {
    order: {
      /** An order that was cancelled before it was paid is in no list. */
      list({ status, order_id, page }, { mall: { state }, member }) {
        endOverdue(state)
        // The filters make a new array, so sorting leaves the state's own order alone. Newest come
        // first, and the higher id wins a tie.
        const mine = state.orders
          .filter(({ kind, member_id }) => kind === 'PINTUAN' && member_id === member.id)
          .filter(({ id }) => !order_id || id === Number(order_id))
          .sort((a, b) => b.added_at - a.added_at || b.id - a.id)
        if (Number(status) === 4) {
          const refunds = state.refunds.filter(({ order }) => mine.includes(order))
          return pageOf(refunds.reverse(), page, (refund) => refundRowOf(state, refund))
        }
        // Tabs count from 0 and statuses from 1: tab 0 shows status 1, tab 3 shows status 4, and
        // -1 shows them all. Tab 4 was answered above, with refunds in place of orders.
        const shown = mine.filter(
          ({ group, is_cancel }) =>
            !(group!.status === 1 && is_cancel) &&
            (Number(status) === -1 || group!.status === Number(status) + 1),
        )
        return pageOf(shown, page, (order) => rowOf(state, order))
      },
      detail: ({ order_id }, call) => ptDetailOf(call.mall.state, groupOrder(call, order_id)),
      revoke({ order_id }, call) {
        // Checked after groupOrder has ended overdue groups, so an order whose group has just
        // failed is at 4 and isn't refused here.
        if (groupOrder(call, order_id).group!.status === 2)
          throw new Refusal('拼团中的订单不能取消，没有成团会自动退款')
        return revoke(call, order_id)
      },
      confirm: ({ order_id }, call) => confirm(call, groupOrder(call, order_id).id),
      get_qrcode: ({ order_no }, call) => pickupCode(call, order_no),
    },
  },
}
