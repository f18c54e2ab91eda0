import { CASH_ON_DELIVERY } from '@/pay/payTypes'
import type { OrderRow } from '@/shell/api/records/orders'
import { isOn } from '@/shell/utils'

/** What a buyer can do with a flash-sale order, in the order in which it is offered. The first two are texts. */
export type MsButton =
  'revoking' | 'revoked' | 'revoke' | 'pay' | 'qrcode' | 'express' | 'confirm' | 'comment'

export function msButtons(row: OrderRow, mallHasComments: boolean): MsButton[] {
  const sent = isOn(row.is_send)
  const confirmed = isOn(row.is_confirm)
  const cancelled = isOn(row.is_cancel)
  const asked = isOn(row.apply_delete)
  const cash = Number(row.pay_type) === CASH_ON_DELIVERY
  const shown: Record<MsButton, boolean> = {
    revoking: !sent && asked && !cancelled,
    revoked: !sent && cancelled,
    revoke: !sent && !asked && !cancelled,
    pay: !isOn(row.is_pay) && !cash && !cancelled,
    qrcode: (isOn(row.is_pay) || cash) && isOn(row.is_offline) && sent && !asked && !confirmed,
    express: sent && !confirmed && !!row.express,
    confirm: sent && !confirmed,
    comment: sent && confirmed && !isOn(row.is_comment) && mallHasComments,
  }
  return (Object.keys(shown) as MsButton[]).filter((button) => shown[button])
}
