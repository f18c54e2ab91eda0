import type { PayData, PayRequest } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'
import { cents, yuan } from '@/shell/texts/money'
import { payByChannel } from './channels'
import type { PaidOrders } from './doubt'
import type { PayOutcome } from './kind'
import { agreesToAmount, payWords, type PayEntry } from './pay'

/** The ways that lead through the phone. The messages name the step that failed. */
export const channels = {
  0: {
    way: 'wechat',
    channel: 'wxpay',
    word: payWords[0],
    submitted: '出现错误3',
    asked: '出现错误1',
    opened: '出现错误7',
  },
  4: {
    way: 'alipay',
    channel: 'alipay',
    word: payWords[4],
    submitted: '出现错误4',
    asked: '出现错误2',
    opened: '出现错误',
  },
} as const
type Channel = (typeof channels)[0 | 4]

const isCovered = (payData: PayData | null) => payData?.price != null && Number(payData.price) === 0
const differs = (payData: PayData | null, due?: number) =>
  due !== undefined && !!cents(payData?.price) && cents(payData!.price) !== due

/**
 * Asks for pay data and hands it to the phone, which asks for the money: not on a screen that the buyer went to after
 * having `left`. `due` is the amount that they have seen, in cents. Without a payment service they hear `failure` and stay,
 * or with `waits` go on to the list where the order waits.
 */
export async function payThrough(
  { way, channel, word }: Channel,
  entry: PayEntry,
  order: Omit<PayRequest, 'pay_type' | 'condition'>,
  orders: PaidOrders,
  { failure, waits, left, due }: { failure: string; waits?: boolean; left: () => boolean; due?: number },
): Promise<PayOutcome> {
  if (left()) return { how: 'stay' }
  const answer = await request(
    entry,
    { ...order, pay_type: word, condition: 2 },
    { loading: '正在提交', lost: failure },
  )
  if (!answer) return { how: 'stay' }
  if (way === 'wechat' && isCovered(answer.data)) return { how: 'paid', way: 'covered' }
  if (differs(answer.data, due) && !(await agreesToAmount(yuan(cents(answer.data!.price)))))
    return { how: 'stay' }
  const how = await payByChannel(channel, answer.data, orders, waits ? undefined : () => $toast(failure))
  changed('order', 'money')
  return how === 'missing' ? { how: waits ? 'unpaid' : 'stay' } : { how, way }
}
