import { BALANCE, CASH_ON_DELIVERY, payTypeText, WECHAT } from '@/pay/payTypes'
import type { CrowdfundOrderRow } from '@/shell/api/crowdfunding'
import type { Numeric } from '@/shell/api/entry'
import { isOn } from '@/shell/utils'

/** What can be done with an order; the first is a word. */
type Button = 'done' | 'pay' | 'express' | 'confirm'

export function buttonsOf(row: CrowdfundOrderRow): Button[] {
  const { is_pay, is_cancel, pay_type, is_send, is_confirm, express } = row
  const isSent = isOn(is_send)
  // An order that says nothing of it isn't open.
  const isOpen =
    is_pay !== undefined && !isOn(is_pay) && !isOn(is_cancel) && Number(pay_type) !== CASH_ON_DELIVERY
  const shown: Record<Button, boolean> = {
    done: isSent && isOn(is_confirm),
    pay: isOpen,
    express: isSent && !!express,
    confirm: isSent && !isOn(is_confirm),
  }
  return (Object.keys(shown) as Button[]).filter((button) => shown[button])
}

/** How it was paid, where this list has a word for it. */
export const payTypeFilter = (pay_type: Numeric = -1) =>
  [WECHAT, CASH_ON_DELIVERY, BALANCE].includes(Number(pay_type)) ? payTypeText(pay_type) : ''
