import { CASH_ON_DELIVERY } from '@/pay/payTypes'
import type { OrderRow } from '@/shell/api/records/orders'
import { isOn } from '@/shell/utils'
import { isAtCounter } from './orderType'

/** What a buyer can do with an order, in the order in which it is offered. "revoking" is a text, not a button. */
export type OrderButton =
  'revoke' | 'revoking' | 'pay' | 'qrcode' | 'express' | 'confirm' | 'comment' | 'refunds'

/** What decides about them; some kinds of orders know nothing of the last three. */
type OrderFlags = Pick<
  OrderRow,
  'is_pay' | 'is_send' | 'is_confirm' | 'is_comment' | 'apply_delete' | 'is_offline' | 'express'
> &
  Partial<Pick<OrderRow, 'type' | 'pay_type' | 'is_order_refund'>>

export function orderButtons(row: OrderFlags, mallHasComments: boolean): OrderButton[] {
  const sent = isOn(row.is_send)
  const confirmed = isOn(row.is_confirm)
  const revoking = isOn(row.apply_delete)
  const cash = Number(row.pay_type) === CASH_ON_DELIVERY
  const shown: Record<OrderButton, boolean> = {
    revoke: !sent && !revoking,
    revoking: !sent && revoking,
    pay: !isOn(row.is_pay) && !cash,
    qrcode: (isOn(row.is_pay) || cash) && isOn(row.is_offline) && !revoking && !confirmed,
    express: sent && !confirmed && !!row.express,
    confirm: sent && !confirmed,
    comment: sent && confirmed && !isOn(row.is_comment) && mallHasComments && !isAtCounter(row),
    refunds: isOn(row.is_order_refund),
  }
  return (Object.keys(shown) as OrderButton[]).filter((button) => shown[button])
}
