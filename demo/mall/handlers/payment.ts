/*
 * Takes payment for one order or several, under three entries that share `payData`. Balance and
 * cash on delivery mark the open orders as paid within the request; other ways hand
 * `preparePayment` an amount and a function that pays them.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { PayData } from '../../../src/shell/api/records/checkout'
import { Refusal, Reply, type Call, type Handlers } from '../answer'
import { idsOf } from '../json'
import { amountOf, isOpen, payOrders } from '../state/orders'
import { preparePayment } from '../state/payments'
import { checkOffered, openPayTypes, payTypesFor } from '../state/payWays'

interface Asked {
  order_id?: string
  order_id_list?: string
  pay_type: string
}

/** Balance and cash on delivery are settled at once; for the phone's services there is pay data. */
export function payData(sent: Asked, { mall: { state }, member }: Call): PayData | null | Reply<null> {
  // Either field may be missing: an absent list counts as empty, and an absent `order_id` becomes
  // NaN, which matches no order.
  const ids = [...idsOf(sent.order_id_list || '[]'), Number(sent.order_id)]
  const orders = state.orders.filter(({ id, member_id }) => ids.includes(id) && member_id === member.id)
  if (!orders.length || orders.some(({ is_cancel }) => is_cancel)) throw new Refusal('订单不存在或已取消')
  // An answer may have been lost: whoever asks again has paid already.
  const open = orders.filter(isOpen)
  if (sent.pay_type === 'BALANCE_PAY' || sent.pay_type === 'HUODAO_PAY') {
    const payment = sent.pay_type === 'BALANCE_PAY' ? 3 : 2
    const goods = state.goods.filter(({ id }) =>
      orders.some(({ lines }) => lines.some(({ goods_id }) => goods_id === id)),
    )
    // The check stands before `payOrders`, so that a refused way of paying leaves the orders open.
    // One order of type 6 is enough to have `openPayTypes` used instead of what the goods allow.
    const atCounter = orders.some(({ type }) => type === 6)
    checkOffered(atCounter ? openPayTypes : payTypesFor(goods), payment)
    payOrders(state, open, payment)
    return new Reply(null, { msg: '支付成功' })
  }
  const payment = sent.pay_type === 'ALIPAY' ? 4 : 0
  // Only open orders count towards the amount, which is divided by 100: 1250 is passed on as 12.5.
  return preparePayment(state, amountOf(open) / 100, () => payOrders(state, open, payment))
}

export const payment: Handlers<typeof ApiTable> = {
  order: { pay_data: payData, app_pay_data: payData, wxapp_pay: payData },
}
