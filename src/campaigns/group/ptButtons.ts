import type { PtOrderRow } from '@/shell/api/records/groups'
import { isOn } from '@/shell/utils'
import { momentOf } from './deadline'

/** What a buyer can do with a group-buy order, in the order in which it is offered. "revoking" is a text, not a button. */
export type PtButton = 'revoking' | 'revoke' | 'qrcode' | 'pay' | 'detail' | 'group' | 'comment'

export const ALL = -1
/** The tab of the orders that are to be paid. */
export const UNPAID = 0
/** The tab of groups that still lack people. */
export const FORMING = 1
/** The tab of complete groups, and of what was bought without one. */
export const COMPLETE = 2

export function ptButtons(row: PtOrderRow, tab: number): PtButton[] {
  const status = Number(row.status)
  const revoking = isOn(row.apply_delete)
  const confirmed = isOn(row.is_confirm)
  const paid = status > 1
  const shown: Record<PtButton, boolean> = {
    revoking: revoking && tab === UNPAID,
    revoke: !revoking && !isOn(row.is_send) && !isOn(row.is_cancel) && tab === UNPAID,
    qrcode: Number(row.offline) === 2 && !confirmed && status === 3 && !revoking,
    pay: status === 1 && !isOn(row.is_cancel),
    detail: paid,
    group: paid && isOn(row.is_group),
    comment: isOn(row.is_send) && confirmed && !isOn(row.is_comment),
  }
  return (Object.keys(shown) as PtButton[]).filter((button) => shown[button])
}

/** Its group waits for more people. */
export const isForming = ({ status, is_group }: PtOrderRow) => Number(status) === 2 && isOn(is_group)

/** Whether the time that is left matters: for the payment, or for the group. */
export const hasDeadline = (row: PtOrderRow) =>
  !!momentOf(row.limit_time_ms) && (isForming(row) || (Number(row.status) === 1 && isOn(row.count_down)))
