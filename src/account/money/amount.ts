import type { RechargeOption } from '@/shell/api/recharge'
import { cents } from '@/shell/texts/money'

/** An amount that somebody typed: a plain number from 0.01 on, with at most two decimals. */
const isAmount = (typed: string) => /^\d+(\.\d{1,2})?$/.test(typed) && cents(typed) > 0

/** What is to be paid: the chosen option, or else the typed amount, without a gift. A text says what is missing. */
export function amountToPay(option: RechargeOption | undefined, typed: string): RechargeOption | string {
  if (!option) return isAmount(typed) ? { pay_price: typed, send_price: 0 } : '请输入充值金额'
  const { pay_price, send_price } = option
  return cents(pay_price) > 0 ? { pay_price, send_price } : '请选择充值金额'
}
