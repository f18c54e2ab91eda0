import type { MchRefundRow } from '@/shell/api/mch/order'
import { isOn } from '@/shell/utils'
import type { MchOrderKind, RequestState } from './mchOrderKinds'

const unknown: RequestState = { line: '', end: '' }

/** How a request stands. Bookings count their states by themselves. */
export const requestState = ({ requests }: MchOrderKind, { status, is_refund }: MchRefundRow) =>
  requests[Number(is_refund ?? status)] ?? unknown

/** It waits for the merchant's decision. A booking that was never paid has nothing to give back. */
export const isUndecided = ({ status, is_refund, is_pay }: MchRefundRow) =>
  is_refund === undefined ? Number(status) === 0 : Number(is_refund) === 0 && isOn(is_pay)
