import { ApiTable } from '@/shell/api'
import type { PayType } from '@/shell/api/records/checkout'
import { $http } from '@/shell/client'
import { $toast } from '@/shell/feedback'
import type { PayOutcome } from './kind'
import { orderListBalancePay } from './pay'
import { usePaySheet } from './paySheet'
import { payTypesOf, type OpenOrder } from './payTypes'
import { channels, payThrough } from './throughPhone'
import { useOrdersUnderWay } from './underWay'

/** Pays orders that were left open; where there are several ways, or none, a sheet asks. */
export function useOrderPay() {
  const underWay = useOrdersUnderWay()
  const { sheet, ask } = usePaySheet()

  async function payBy(payment: number, order_id: OpenOrder['order_id']): Promise<PayOutcome> {
    const asked = { order_id, parent_id: 0, condition: 2 }
    const entry = ApiTable.order.pay_data
    if (payment === 3)
      return (await orderListBalancePay(entry, asked)) ? { how: 'paid', way: 'balance' } : { how: 'stay' }
    if (payment !== 0 && payment !== 4) return { how: 'stay' }

    const channel = channels[payment]
    const code = await $http.get(entry, { params: { ...asked, pay_type: channel.word } }).then(
      ({ data }) => data.code,
      () => $toast(channel.asked),
    )
    // The refusal of this first request decides nothing: the next one says whether the order can be paid.
    if (code !== 0 && code !== 1) return { how: 'stay' }
    return payThrough(channel, ApiTable.order.wxapp_pay, { order_id }, channel.opened)
  }

  const orderPay = (order: OpenOrder, payTypes: PayType[] = payTypesOf(order)) =>
    underWay.pay(order.order_id, async () => {
      const chosen = payTypes.length === 1 ? payTypes[0] : await ask(payTypes)
      const outcome = { ...(await payBy(Number(chosen?.payment), order.order_id)), order_id: order.order_id }
      if (outcome.how === 'paid') underWay.endOrder(order.order_id, outcome)
      return outcome
    })

  return { sheet, orderPay }
}
