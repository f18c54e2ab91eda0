import type { GetEntry } from '@/shell/api/entry'
import type { PayData, PayRequest, PayWord } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $confirm } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'

/** What pay requests call a way of paying, by its code. */
export const payWords = { 0: 'WECHAT_PAY', 2: 'HUODAO_PAY', 3: 'BALANCE_PAY', 4: 'ALIPAY' } as const

export type PayEntry = GetEntry<PayRequest, PayData | null>
/** Which order is to be paid, as every pay request names it. */
export type OrderIds = Pick<PayRequest, 'order_id' | 'order_id_list'>

const agrees = (question: Parameters<typeof $confirm>[0]) =>
  $confirm(question).then(
    () => true,
    () => false,
  )

/** Shows the balance, whatever is left of it, and asks whether to pay from it. */
export const askBalance = (question: string) =>
  agrees({ title: `当前账户余额：${useStore().user?.money ?? 0}`, content: question })

/** The same for whoever has any. */
export async function agreesToBalance(question: string) {
  if (useStore().user?.money) return askBalance(question)
  await $alert('用户信息获取失败')
  return false
}

/** Nobody is charged another amount than the one that was shown. */
export const agreesToAmount = (amount: string) =>
  agrees({ title: '订单金额有变化', content: `现在需要支付￥${amount}，是否继续支付？`, yesText: '继续支付' })

/** Completes an order that is paid from the balance or on delivery. */
export async function pay(
  entry: PayEntry,
  order: OrderIds,
  word: PayWord,
  lost = '出现错误6',
): Promise<'paid' | 'refused' | 'no answer'> {
  let refused = false
  const answer = await request(
    entry,
    { ...order, pay_type: word, parent_user_id: 0, condition: 2 },
    {
      loading: '正在提交',
      anywhere: true,
      changes: ['order', 'money'],
      lost,
      refused({ msg }) {
        refused = true
        return $alert({ title: '提示', content: msg, yesText: '确认' })
      },
    },
  )
  if (!answer) return refused ? 'refused' : 'no answer'
  void updateUserInfo()
  return 'paid'
}

/** Asks, then pays an open order from the balance: true when paid. */
export async function orderListBalancePay(entry: PayEntry, order: Omit<PayRequest, 'pay_type'>) {
  if (!(await agreesToBalance('是否使用余额'))) return false
  const answer = await request(
    entry,
    { ...order, pay_type: payWords[3] },
    {
      loading: '正在提交',
      anywhere: true,
      changes: ['order', 'money'],
      refused: 'alert',
      lost: '余额支付出现错误',
    },
  )
  if (answer) void updateUserInfo()
  return !!answer
}
