import { computed, shallowRef } from 'vue'
import { ApiTable } from '@/shell/api'
import type { OrderMade, OrderSubmitForm, PayData, PayType } from '@/shell/api/checkoutRecords'
import { $toast } from '@/shell/feedback'
import { $http, request } from '@/shell/http'
import { useOnce } from '@/shell/once'
import { useStore } from '@/shell/store'
import { payByChannel } from './channels'
import { orderKinds, type KindWord } from './orderKinds'
import { agreesToBalance, orderListBalancePay, pay, type OrderIds, type PayEntry } from './pay'
import { usePaySheet } from './paySheet'
import { payTypesOf, type OpenOrder } from './payTypes'

/** How a payment ended. The calling screen decides where to go from there. */
export interface PayOutcome {
  /** "stay": nothing was settled, and the buyer may try again. */
  how: 'paid' | 'unpaid' | 'stay'
  /** "free": the order costs nothing; "covered": nothing of it was left to pay. */
  way?: 'free' | 'covered' | 'wechat' | 'alipay' | 'balance' | 'cash'
  order_id?: OrderMade['order_id']
}

const stay: PayOutcome = { how: 'stay' }

/** The ways that lead through the phone. The messages name the step that failed. */
const channels = {
  0: {
    way: 'wechat',
    channel: 'wxpay',
    word: 'WECHAT_PAY',
    submitted: '出现错误3',
    asked: '出现错误1',
    opened: '出现错误7',
  },
  4: {
    way: 'alipay',
    channel: 'alipay',
    word: 'ALIPAY',
    submitted: '出现错误4',
    asked: '出现错误2',
    opened: '出现错误',
  },
} as const
type Channel = (typeof channels)[0 | 4]

const isCovered = (payData: PayData | null) => payData?.price != null && Number(payData.price) === 0

/** Asks for pay data and hands it to the phone. */
async function payThrough(
  { way, channel, word }: Channel,
  entry: PayEntry,
  order: OrderIds,
  failure: string,
): Promise<PayOutcome> {
  const answer = await request(
    entry,
    { ...order, pay_type: word, parent_user_id: 0, condition: 2 },
    { loading: '正在提交', lost: failure },
  )
  if (!answer) return stay
  if (way === 'wechat' && isCovered(answer.data)) return { how: 'paid', way: 'covered' }
  try {
    return { how: (await payByChannel(channel, answer.data)) ? 'paid' : 'unpaid', way }
  } catch {
    $toast(failure)
    return stay
  }
}

/** Submits and pays the orders of a checkout, and pays orders that are still open. */
export function useOrderPay() {
  /** From the first tap until it is settled how it ended. */
  const { busy: paying, run } = useOnce()
  /** The order that this checkout has made. From then on it is only paid, never made again. */
  const made = shallowRef<OrderMade>()
  const { sheet, ask } = usePaySheet()

  const once = async (step: () => Promise<PayOutcome>) => (await run(step)) ?? stay

  /** Posts the order, unless it has been made before, and pays it in the way that the form names. */
  async function orderSubmit(form: OrderSubmitForm, kind: KindWord) {
    const outcome = await once(() => submit(form, kind))
    // A settled checkout takes no further tap while the next screen is on its way.
    if (outcome.how !== 'stay') paying.value = true
    return outcome
  }

  async function submit(form: OrderSubmitForm, kind: KindWord): Promise<PayOutcome> {
    const { submit: entry, balanceQuestion, done } = orderKinds[kind]
    if (form.payment === 3 && !(await agreesToBalance(balanceQuestion))) return stay

    if (!made.value) {
      const answer = await request(entry, form, { loading: '正在提交', lost: '出现错误5' })
      if (!answer) return stay
      if (!answer.data) $toast('出现错误5')
      made.value = answer.data ?? {}
      if (made.value.p_price === 0) {
        $toast(done)
        await new Promise((seen) => setTimeout(seen, 2000))
        return { how: 'paid', way: 'free', order_id: made.value.order_id }
      }
    }

    const { order_id = '', order_id_list = '' } = made.value
    if (!order_id && !order_id_list.length) return { how: 'unpaid' }
    const outcome = await payMade(form.payment, kind, { order_id, order_id_list })
    // Who has to sign in first comes back to the order, not to a checkout that knows nothing of it.
    return useStore().user ? { ...outcome, order_id } : { how: 'unpaid', order_id }
  }

  async function payMade(payment: number, kind: KindWord, order: OrderIds): Promise<PayOutcome> {
    const { payData } = orderKinds[kind]
    if (payment === 0 || payment === 4)
      return payThrough(channels[payment], payData[payment], order, channels[payment].submitted)
    // Nothing more can be done for it here; the order list offers to pay it.
    if (payment !== 2 && payment !== 3) return { how: 'unpaid' }
    const end = await pay(payData[payment], order, payment === 2 ? 'HUODAO_PAY' : 'BALANCE_PAY')
    if (end === 'no answer') return stay
    return { how: end === 'paid' ? 'paid' : 'unpaid', way: payment === 2 ? 'cash' : 'balance' }
  }

  /** Pays an order that is still open; where there are several ways, or none, a sheet asks. */
  const orderPay = (order: OpenOrder, payTypes: PayType[] = payTypesOf(order)) =>
    once(async () => {
      const chosen = payTypes.length === 1 ? payTypes[0] : await ask(payTypes)
      const payment = Number(chosen?.payment)
      const { order_id } = order
      const asked = { order_id, parent_id: 0, condition: 2 }
      const entry = ApiTable.order.pay_data
      if (payment === 3)
        return (await orderListBalancePay(entry, asked)) ? { how: 'paid', way: 'balance', order_id } : stay
      if (payment !== 0 && payment !== 4) return stay

      const channel = channels[payment]
      const code = await $http
        .get(entry, { params: { ...asked, pay_type: channel.word } })
        .then(({ data }) => data.code)
        .catch(() => $toast(channel.asked))
      // The refusal of this first request decides nothing: the next one says whether the order can be paid.
      if (code !== 0 && code !== 1) return stay
      const outcome = await payThrough(channel, ApiTable.order.wxapp_pay, { order_id }, channel.opened)
      return { ...outcome, order_id }
    })

  return { paying, orderMade: computed(() => !!made.value), sheet, orderSubmit, orderPay }
}
