import type { RefundState } from '@/shell/api/orderRecords'
import { isOn } from '@/shell/utils'

const decidedRefund = { 1: 'refunded', 2: 'refundExchanged', 3: 'refundRefused' } as const
const exchange = { 0: 'exchangeAsked', 1: 'exchangeRefunded', 2: 'exchanged', 3: 'exchangeRefused' } as const

export type RefundStateName =
  | 'refundAsked'
  | 'refundAgreed'
  | 'refundReturned'
  | (typeof decidedRefund)[keyof typeof decidedRefund]
  | (typeof exchange)[keyof typeof exchange]

/** Where an after-sale request stands; each screen has its own words for it. */
export function refundState(refund: RefundState): RefundStateName | undefined {
  const status = Number(refund.refund_status)
  if (Number(refund.refund_type) !== 1) return exchange[status as keyof typeof exchange]
  if (status) return decidedRefund[status as keyof typeof decidedRefund]
  if (!isOn(refund.is_agree)) return 'refundAsked'
  return isOn(refund.is_user_send) ? 'refundReturned' : 'refundAgreed'
}
