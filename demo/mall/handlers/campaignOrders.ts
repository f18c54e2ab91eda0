/*
 * Shows and revokes the orders of flash sales by handing over to the code for ordinary orders.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Call, type Handlers } from '../answer'
import { msDetailOf } from './orderDetails'
import { readableOrder, revoke } from './orders'

function orderOf(call: Call, id: string) {
  const order = readableOrder(call, id)
  // Orders of other kinds are answered as if they did not exist.
  if (order.kind !== 'MIAOSHA') throw new Refusal('订单不存在')
  return order
}

/** Orders of flash sales; their steps are those of any order. */
export const campaignOrders: Handlers<typeof ApiTable> = {
  miaosha: {
    order_detail: ({ order_id }, call) => msDetailOf(call.mall.state, orderOf(call, order_id)),
    order_revoke: ({ order_id }, call) => revoke(call, order_id),
  },
}
