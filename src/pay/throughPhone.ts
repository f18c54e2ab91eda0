import type { PayData, PayRequest } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { $toast, wordsOf } from '@/shell/screens/feedback'
import { payByChannel } from './channels'
import type { PaidOrders } from './doubt'
import type { PayOutcome } from './kind'
import type { PayEntry } from './pay'
import { ALIPAY, payWords, WECHAT } from './payTypes'

/** The ways that lead through the phone. The messages name the step that failed. */
export const channels = {
  [WECHAT]: {
    way: 'wechat',
    channel: 'wxpay',
    word: payWords[WECHAT],
    submitted: '出现错误3',
    asked: '出现错误1',
    opened: '出现错误7',
  },
  [ALIPAY]: {
    way: 'alipay',
    channel: 'alipay',
    word: payWords[ALIPAY],
    submitted: '出现错误4',
    asked: '出现错误2',
    opened: '出现错误',
  },
} as const
type Channel = (typeof channels)[keyof typeof channels]

const isCovered = (payData: PayData | null) => payData?.price != null && Number(payData.price) === 0

/**
 * Asks for pay data and hands it to the phone, which asks for the money: not on a screen that the buyer went to after
 * having `left`. Without a payment service they hear `failure` and stay, or with `waits` go on to the list where the order
 * waits.
 */
export async function payThrough(
  { way, channel, word }: Channel,
  entry: PayEntry,
  order: Omit<PayRequest, 'pay_type' | 'condition'>,
  orders: PaidOrders,
  { failure, waits, left }: { failure: string; waits?: boolean; left: () => boolean },
): Promise<PayOutcome> {
  if (left()) return { how: 'stay' }
  let isRefused = false
  const answer = await request(
    entry,
    { ...order, pay_type: word, condition: 2 },
    {
      loading: '正在提交',
      lost: failure,
      refused(answer) {
        isRefused = true
        $toast(wordsOf(answer))
      },
    },
  )
  if (!answer) return { how: 'stay', isRefused }
  if (way === 'wechat' && isCovered(answer.data)) return { how: 'paid', way: 'covered' }
  const how = await payByChannel(channel, answer.data, orders, waits ? undefined : () => $toast(failure))
  changed('order', 'money')
  return how === 'missing' ? { how: waits ? 'unpaid' : 'stay' } : { how, way }
}
