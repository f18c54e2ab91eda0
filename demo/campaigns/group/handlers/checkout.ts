/*
 * Takes a group order from preview to payment. Each step first ends the groups whose time is up,
 * because drafting an order and joining a group both depend on which groups are still running.
 * Drafting belongs to the group state, while addresses, the making of orders and the payment data
 * are shared with the ordinary checkout.
 */
import type { ApiTable } from '../../../../src/shell/api'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { addressFor, chosenAddress, made } from '../../../mall/handlers/checkout'
import { payData } from '../../../mall/handlers/payment'
import { checkCampaignWay } from '../../../mall/state/payWays'
import { draftGroupOrder, previewGroupOrder, type SentGroupOrder } from '../state/drafts'
import { endOverdue, joinable } from '../state/groups'

function submit(call: Call, sent: SentGroupOrder & { address_id?: string; payment: string }) {
  const { state } = call.mall
  endOverdue(state)
  const buyer = { member: call.member, address: chosenAddress(call, sent.address_id) }
  const draft = draftGroupOrder(state, buyer, sent, call.store_id)
  // This still comes before made, so a way of paying that is refused leaves no order behind.
  checkCampaignWay(sent.payment)
  return made(call, [draft])
}

export const groupCheckout: Handlers<typeof ApiTable> = {
  group: {
    submit_preview({ goods_info, address_id }, call) {
      endOverdue(call.mall.state)
      const buyer = { member: call.member, address: addressFor(call, address_id) }
      return previewGroupOrder(call.mall.state, buyer, goods_info)
    },
    submit: (sent, call) => submit(call, sent as unknown as Parameters<typeof submit>[1]),
    /** A seat may be gone by the time that somebody pays. */
    app_pay_data(sent, call) {
      const { state } = call.mall
      endOverdue(state)
      const order = state.orders.find(({ id }) => id === Number(sent.order_id))
      if (order?.kind !== 'PINTUAN') throw new Refusal('订单不存在')
      const { oid, status } = order.group!
      // Only a member who joins somebody else's group is checked again. Where oid is the order's
      // own id, the member opened the group and needs no free seat.
      if (status === 1 && oid && oid !== order.id) joinable(state, oid, call.member)
      return payData(sent, call)
    },
  },
}
