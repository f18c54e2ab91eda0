import { watch } from 'vue'
import type { GetEntry } from '@/shell/api/entry'
import type { PayData, PayRequest, PayWord } from '@/shell/api/records/checkout'
import { request, type RequestOptions } from '@/shell/asking/request'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $confirm, $loading, $toast, wordsOf } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { beginDoubt, UNHEARD, type PaidOrders } from './doubt'
import { BALANCE, payWords } from './payTypes'
import { whileHere } from './whileHere'

export type PayEntry = GetEntry<PayRequest, PayData | null>
/** Which order is to be paid, as every pay request names it. */
export type OrderIds = Pick<PayRequest, 'order_id' | 'order_id_list'>

const agrees = (question: Parameters<typeof $confirm>[0]) =>
  $confirm(question).then(
    () => true,
    () => false,
  )

/** Soon after the start the user's record may still be on its way. Gives whether the buyer is still here then. */
async function hearBalance() {
  const store = useStore()
  const screen = shownScreen.value
  if (!store.user || store.user.money !== undefined) return true
  const uncover = $loading.show()
  let stop = () => {}
  const comes = new Promise((told) => (stop = watch(() => store.user?.money, told)))
  await whileHere(Promise.race([comes, updateUserInfo()])).finally(uncover)
  stop()
  return screen === shownScreen.value
}

/** Shows the balance, whatever is left of it, and asks whether to pay from it. */
export const askBalance = async (question: string) =>
  (await hearBalance()) &&
  agrees({ title: `当前账户余额：${useStore().user?.money ?? 0}`, content: question })

/** The same for whoever has any. */
export async function agreesToBalance(question: string) {
  if (!(await hearBalance())) return false
  if (useStore().user?.money) return askBalance(question)
  await $alert('用户信息获取失败')
  return false
}

/** Nobody is charged another price than the one that was shown. */
const agreesToPrice = (price: string) =>
  agrees({ title: '订单金额有变化', content: `现在需要支付${price}，是否继续支付？`, yesText: '继续支付' })
export const agreesToAmount = (amount: string) => agreesToPrice(`￥${amount}`)

/**
 * For what is submitted and paid at once: looks again in silence, and asks if the `price` has changed. Nothing follows once
 * the screen was left.
 */
export async function costsAsShown(price: () => string, look: (silent: RequestOptions) => Promise<unknown>) {
  const screen = shownScreen.value
  const before = price()
  await look({ loading: '正在提交', refused: 'silent', lost: '' })
  return screen === shownScreen.value && (price() === before || agreesToPrice(price()))
}

/**
 * Sends a payment that the mall settles at once. While its answer is out, the orders that are paid from the balance are in
 * doubt.
 */
async function settle(
  entry: PayEntry,
  sent: PayRequest,
  orders: PaidOrders,
  lost: string,
  tell: (msg: string) => unknown,
): Promise<'paid' | 'refused' | 'no answer'> {
  const store = useStore()
  const { owner } = store
  const doubt = sent.pay_type === payWords[BALANCE] ? beginDoubt(orders, 'balance') : undefined
  let end: 'refused' | 'no answer' | undefined
  const answer = await request(entry, sent, {
    loading: '正在提交',
    anywhere: true,
    changes: ['order', 'money'],
    heard: ({ code }) => (code === 0 ? doubt?.settled() : doubt?.unpaid()),
    lost() {
      end = 'no answer'
      $toast(lost)
    },
    refused(answer) {
      end = 'refused'
      return tell(wordsOf(answer))
    },
  })
  // Without an answer the balance may have been charged, too.
  if (answer || end === 'no answer') void updateUserInfo()
  if (answer) return 'paid'
  // An expired login: nothing was done.
  if (!end && store.owner === owner) doubt?.unpaid()
  return end ?? 'no answer'
}

/** Completes an order that is paid from the balance or on delivery. */
export const pay = (
  entry: PayEntry,
  order: OrderIds,
  word: PayWord,
  orders: PaidOrders,
  lost = '出现错误6',
) =>
  settle(entry, { ...order, pay_type: word, parent_user_id: 0, condition: 2 }, orders, lost, (msg) =>
    $alert({ title: '提示', content: msg, yesText: '确认' }),
  )

/** Asks, then pays an open order from the balance, if it is still `ready` for that: true when paid. */
export async function orderListBalancePay(
  entry: PayEntry,
  order: Omit<PayRequest, 'pay_type'>,
  orders: PaidOrders,
  ready: () => Promise<boolean>,
) {
  if (!(await agreesToBalance('是否使用余额')) || !(await ready())) return false
  const sent = { ...order, pay_type: payWords[BALANCE] }
  const end = await settle(entry, sent, orders, UNHEARD, (msg) => $alert({ title: '提示', content: msg }))
  return end === 'paid'
}
