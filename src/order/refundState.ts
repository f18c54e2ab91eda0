/*
 * Reduces the four fields of an after-sale request to one state name. Type 1 goes by its decision
 * and, before there is one, by agreement and return; other types are looked up in a single table.
 */
import type { RefundState } from '@/shell/api/records/orders'
import { isOn } from '@/shell/utils'

export type RefundStateName =
  | 'refundAsked'
  | 'refundAgreed'
  | 'refundReturned'
  | 'refunded'
  | 'refundExchanged'
  | 'refundRefused'
  | 'exchangeAsked'
  | 'exchangeRefunded'
  | 'exchanged'
  | 'exchangeRefused'
  | 'unknown'

/** By `refund_status`. */
const decided: Record<string, RefundStateName> = { 1: 'refunded', 2: 'refundExchanged', 3: 'refundRefused' }
const exchange: Record<string, RefundStateName> = {
  0: 'exchangeAsked',
  1: 'exchangeRefunded',
  2: 'exchanged',
  3: 'exchangeRefused',
}

/** Where an after-sale request stands; each screen has its own words for it. */
export function refundState({ refund_type, refund_status, is_agree, is_user_send }: RefundState) {
  if (Number(refund_type) !== 1) return exchange[refund_status] ?? 'unknown'
  // Status 0 is undecided and falls through: agreed but not yet sent back gives 'refundAgreed'.
  if (Number(refund_status)) return decided[refund_status] ?? 'unknown'
  if (!isOn(is_agree)) return 'refundAsked'
  return isOn(is_user_send) ? 'refundReturned' : 'refundAgreed'
}
