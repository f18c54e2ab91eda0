import type { BookPreview } from '@/shell/api/book'
import type { PayWord } from '@/shell/api/records/checkout'
import { isOn } from '@/shell/utils'

/** The ways of paying a booking, the first one chosen in advance. Which channel pays online is asked with the submission. */
export interface PayWay {
  word: PayWord
  name: string
  icon: string
}
const online: PayWay = { word: 'WECHAT_PAY', name: '线上支付', icon: 'card' }
const balance: PayWay = { word: 'BALANCE_PAY', name: '余额支付', icon: 'balance-o' }

export function payWays(offered: BookPreview['pay_type']): PayWay[] {
  if (!offered) return [online]
  return [...(isOn(offered.wechat) ? [online] : []), ...(isOn(offered.balance) ? [balance] : [])]
}
