import type { Ref } from 'vue'
import type { Listed } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $alert, $toast, wordsOf } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { yuan } from '@/shell/texts/money'
import { sameId } from '@/shell/utils'
import { agreesToPay, allBegun, askedAt, isStillFree, UNHEARD, type PaidOrders } from './doubt'
import { openOrder, type OpenPay, type PayKind, type PayOutcome } from './kind'
import { agreesToAmount, orderListBalancePay } from './pay'
import { usePaySheet } from './paySheet'
import { ALIPAY, BALANCE, payTypesOf, WECHAT, type OpenOrder } from './payTypes'
import { endOf, newAmount, orderIdOf, type OrderState } from './standing'
import { channels, payThrough } from './throughPhone'
import { nameOf, news, useOrdersUnderWay } from './underWay'
import { loadAgain, type Load } from './whileHere'

const stay: PayOutcome = { how: 'stay' }

/** What shows the orders that can be paid, and loads them again. */
export interface ShownOrders {
  rows: Ref<OrderState[]>
  renew: Load
}

/** Pays orders that were left open; where there are several ways, or none, the buyer is asked. */
export function useOrderPay(
  kind: Pick<PayKind, 'open' | 'list' | 'lost' | 'waits' | 'orders'>,
  shown: ShownOrders,
) {
  const { open, list, lost, waits } = kind
  const underWay = useOrdersUnderWay()
  const { sheet, ask } = usePaySheet()

  /**
   * Loads the order again: it may be paid or cancelled by now, and gone from its tab, or cost something else than the buyer
   * has seen.
   */
  async function isAsShown(order: OpenOrder & OrderState) {
    const inRows = () => shown.rows.value.find((row) => sameId(orderIdOf(row), order.order_id))
    const before = inRows()
    await loadAgain(async () => {
      // It may be the new one that the phone is paying for, where nobody knows that yet.
      if (kind.orders) await allBegun()
      return shown.renew()
    })
    const now = inRows()
    if (now ? endOf(kind, now) : before) {
      $toast('订单状态已经变化')
      return false
    }
    const amount = now && newAmount(order, now)
    return !amount || agreesToAmount(yuan(amount))
  }

  async function payBy(
    open: OpenPay,
    payment: number | undefined,
    orders: PaidOrders,
    ready: () => Promise<boolean>,
    left: () => boolean,
  ): Promise<PayOutcome> {
    if (payment === undefined) return stay
    if (payment !== WECHAT && payment !== BALANCE && payment !== ALIPAY) {
      $toast('暂无可用的支付方式')
      return stay
    }
    const { payData, asked } = open
    const order = openOrder(open, orders.ids[0]!)
    // Nobody has brought the buyer to an order of their own.
    const sent = { ...order, parent_id: 0, condition: 2 }
    if (payment === BALANCE)
      return (await orderListBalancePay(payData[payment], sent, orders, ready))
        ? { how: 'paid', way: 'balance' }
        : stay

    if (!(await ready())) return stay
    const channel = channels[payment]
    if (asked) {
      let goesOn = false
      const answer = await request(
        asked,
        { ...sent, pay_type: channel.word },
        {
          loading: '正在提交',
          lost: channel.asked,
          refused: (told) => (told.code === 1 ? (goesOn = true) : $toast(wordsOf(told))),
        },
      )
      if (!answer && !goesOn) return stay
    }
    const parent = asked ? { parent_user_id: 0 } : { parent_id: 0 }
    const told = { failure: lost ?? channel.opened, waits, left }
    return payThrough(channel, payData[payment], { ...order, ...parent }, orders, told)
  }

  async function choose({ choose }: OpenPay, types: PayType[]) {
    if (types.length === 1) return Number(types[0]!.payment)
    if (choose) return choose(types)
    const chosen = await ask(types)
    return chosen && Number(chosen.payment)
  }

  /** `ofList` are the ways of paying that the list names for all of its orders; `paidTab`: see `PayKind`. */
  const orderPay = (order: OpenOrder & OrderState, ofList?: Listed<PayType>, paidTab?: number) =>
    underWay.pay(nameOf({ list }, order.order_id), async () => {
      const { order_id } = order
      const orders: PaidOrders = { list, paidTab, ids: [order_id] }
      const before = askedAt(orders)
      if (!open || !(await agreesToPay(orders))) return stay
      const screen = shownScreen.value
      const left = () => screen !== shownScreen.value
      const ready = async () => (await isAsShown(order)) && !left() && isStillFree(orders, before)
      const how =
        typeof open === 'function'
          ? (await ready()) && (await open(order_id, orders))
          : await payBy(open, await choose(open, payTypesOf(order, ofList)), orders, ready, left)
      const outcome = { ...(how || stay), order_id }
      if (outcome.how !== 'paid' && outcome.how !== 'unheard') return outcome
      underWay.endOrder({ list }, order_id, outcome)
      if (left()) await $alert(news({ list })[outcome.how])
      else if (outcome.how === 'unheard') $toast(UNHEARD)
      return outcome
    })

  return { sheet, orderPay }
}
