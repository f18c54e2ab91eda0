/*
 * Describes how mall orders are paid as a table of entries and texts; the only decision made here
 * is where the buyer lands.
 */
import { through, type PayKind } from '@/pay/kind'
import { inDetails } from '@/pay/standing'
import { ApiTable } from '@/shell/api'

const { order } = ApiTable

/** The orders of carts, goods and counters. */
export const mallOrder: PayKind = {
  submit: order.new_submit,
  payData: through(order.app_pay_data, order.pay_data),
  balanceQuestion: '是否确定使用余额支付',
  done: '提交成功',
  open: {
    payData: through(order.wxapp_pay, order.pay_data),
    asked: order.pay_data,
  },
  look: inDetails(order.detail),
  // Any outcome but 'paid' leads to status 0.
  landing: ({ how }) => ({ name: 'Order', query: { status: how === 'paid' ? 1 : 0 } }),
}
