import type { PayType } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $alert, $toast } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { agreesToPay, UNHEARD } from './doubt'
import { openOrder, type PayKind, type PayOutcome } from './kind'
import { orderListBalancePay } from './pay'
import { usePaySheet } from './paySheet'
import { payTypesOf, type OpenOrder } from './payTypes'
import { channels, payThrough } from './throughPhone'
import { nameOf, news, useOrdersUnderWay } from './underWay'

/** Pays orders that were left open; where there are several ways, or none, the buyer is asked. */
export function useOrderPay({ open, list, lost, waits }: Pick<PayKind, 'open' | 'list' | 'lost' | 'waits'>) {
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
    const orders = { list, ids: [order_id] }
    if (payment === 3)
      return (await orderListBalancePay(entry, asked, orders))
        ? { how: 'paid', way: 'balance' }
        : { how: 'stay' }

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
    const parent = open.asked ? { parent_user_id: 0 } : { parent_id: 0 }
    const told = { failure: lost ?? channel.opened, waits, left }
    return payThrough(channel, entry, { ...order, ...parent }, orders, told)
  }

  async function choose(types: PayType[]) {
    if (types.length === 1) return Number(types[0]!.payment)
    if (open?.choose) return open.choose(types)
    const chosen = await ask(types)
    return chosen && Number(chosen.payment)
  }

  const orderPay = (order: OpenOrder, payTypes: PayType[] = payTypesOf(order)) =>
    underWay.pay(nameOf({ list }, order.order_id), async () => {
      const { order_id } = order
      if (!(await agreesToPay({ list, ids: [order_id] }))) return { how: 'stay' }
      const screen = shownScreen.value
      const left = () => screen !== shownScreen.value
      const outcome = { ...(await payBy(await choose(payTypes), order_id, left)), order_id }
      if (outcome.how !== 'paid' && outcome.how !== 'unheard') return outcome
      underWay.endOrder({ list }, order_id, outcome)
      if (left()) await $alert(news({ list })[outcome.how])
      else if (outcome.how === 'unheard') $toast(UNHEARD)
      return outcome
    })

  return { sheet, orderPay }
}
