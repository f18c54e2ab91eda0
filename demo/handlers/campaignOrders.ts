/*
 * Gives the order pages of group buying and flash sales their own routes. Details are shaped for
 * each kind, while revoking, confirming and pickup codes pass straight to the functions for
 * ordinary orders.
 */
import type { ApiTable } from '../../src/shell/api'
import { Refusal, type Call, type Handlers } from '../answer'
import { msDetailOf, ptDetailOf } from './orderDetails'
import { confirm, pickupCode, readableOrder, revoke } from './orders'

/**
 * An order of another kind gets the answer that it doesn't exist, so a detail function never sees
 * an order it isn't made for.
 */
function orderOf(call: Call, id: string, kind: 'PINTUAN' | 'MIAOSHA') {
  const order = readableOrder(call, id)
  if (order.kind !== kind) throw new Refusal('订单不存在')
  return order
}

/** Orders of groups and flash sales; their steps are those of any order. */
export const campaignOrders: Handlers<typeof ApiTable> = {
  group: {
    order: {
      detail: ({ order_id }, call) => ptDetailOf(call.mall.state, orderOf(call, order_id, 'PINTUAN')),
      revoke: ({ order_id }, call) => revoke(call, order_id),
      confirm: ({ order_id }, call) => confirm(call, order_id),
      get_qrcode: ({ order_no }, call) => pickupCode(call, order_no),
    },
  },
  miaosha: {
    order_detail: ({ order_id }, call) => msDetailOf(call.mall.state, orderOf(call, order_id, 'MIAOSHA')),
    order_revoke: ({ order_id }, call) => revoke(call, order_id),
  },
}
