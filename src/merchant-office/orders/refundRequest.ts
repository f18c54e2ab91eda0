import type { MchRefundRow } from '@/shell/api/mch/order'
import { isOn } from '@/shell/utils'
import type { MchOrderKind, RequestState } from './mchOrderKinds'

type Standing = Pick<MchRefundRow, 'status' | 'is_refund' | 'is_pay'>

const unknown: RequestState = { line: '', end: '' }

export const requestState = ({ requests, standing }: MchOrderKind, request: Standing) =>
  requests[Number(request[standing])] ?? unknown

/** It waits for the merchant's decision. A booking that was never paid has nothing to give back. */
export const isUndecided = ({ standing }: MchOrderKind, request: Standing) =>
  Number(request[standing]) === 0 && (standing === 'status' || isOn(request.is_pay ?? 1))
