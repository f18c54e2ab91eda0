import type { PayType } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $alert, $toast } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { openOrder, type PayKind, type PayOutcome } from './kind'
import { orderListBalancePay } from './pay'
import { usePaySheet } from './paySheet'
import { payTypesOf, type OpenOrder } from './payTypes'
import { channels, payThrough } from './throughPhone'
import { news, useOrdersUnderWay } from './underWay'

/** Pays orders that were left open; where there are several ways, or none, the buyer is asked. */
export function useOrderPay({ open, lost, waits }: Pick<PayKind, 'open' | 'lost' | 'waits'>) {
  const underWay = useOrdersUnderWay()
  const { sheet, ask } = usePaySheet()

  async function payBy(
    payment: number | undefined,
    order_id: OpenOrder['order_id'],
    left: () => boolean,
  ): Promise<PayOutcome> {
    if (!open || payment === undefined) return { how: 'stay' }
    if (payment !== 0 && payment !== 3 && payment !== 4) {
      $toast('暂无可用的支付方式')
      return { how: 'stay' }
    }
    const order = openOrder(open, order_id)
    // Nobody has brought the buyer to an order of their own.
    const asked = { ...order, parent_id: 0, condition: 2 }
    const entry = open.payData[payment]
    if (payment === 3)
      return (await orderListBalancePay(entry, asked)) ? { how: 'paid', way: 'balance' } : { how: 'stay' }

    const channel = channels[payment]
    if (open.asked) {
      let refused = false
      const answer = await request(
        open.asked,
        { ...asked, pay_type: channel.word },
        { loading: '正在提交', lost: channel.asked, refused: () => (refused = true) },
      )
      if (!answer && !refused) return { how: 'stay' }
    }
    return payThrough(channel, entry, order, { failure: lost ?? channel.opened, waits, left })
  }

  async function choose(types: PayType[]) {
    if (types.length === 1) return Number(types[0]!.payment)
    if (open?.choose) return open.choose(types)
    const chosen = await ask(types)
    return chosen && Number(chosen.payment)
  }

  const orderPay = (order: OpenOrder, payTypes: PayType[] = payTypesOf(order)) =>
    underWay.pay(order.order_id, async () => {
      const { order_id } = order
      const screen = shownScreen.value
      const left = () => screen !== shownScreen.value
      const outcome = { ...(await payBy(await choose(payTypes), order_id, left)), order_id }
      if (outcome.how !== 'paid') return outcome
      underWay.endOrder(order_id, outcome)
      if (left()) await $alert(news({}).paid)
      return outcome
    })

  return { sheet, orderPay }
}
