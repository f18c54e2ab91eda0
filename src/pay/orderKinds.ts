import { ApiTable } from '@/shell/api'
import type { OrderMade, OrderSubmitForm } from '@/shell/api/checkoutRecords'
import type { PostEntry } from '@/shell/api/entry'
import type { PayEntry } from './pay'

interface OrderKind {
  submit: PostEntry<OrderSubmitForm, OrderMade>
  /** Where each way of paying asks, by its code. */
  payData: Record<0 | 2 | 3 | 4, PayEntry>
  /** What is asked before the balance is used. */
  balanceQuestion: string
  /** Told when an order costs nothing. */
  done: string
}

const { order, pond, scratch, lottery, step } = ApiTable

const through = (entry: PayEntry) => ({ 0: entry, 2: entry, 3: order.pay_data, 4: entry })
const prize = {
  payData: through(order.pay_data),
  balanceQuestion: '是否确定使用余额支付',
  done: '提交成功',
}

/** What differs between the kinds of orders that checkouts submit. */
export const orderKinds = {
  s: { ...prize, submit: order.new_submit, payData: through(order.app_pay_data) },
  pond: { ...prize, submit: pond.submit },
  scratch: { ...prize, submit: scratch.submit },
  lottery: { ...prize, submit: lottery.submit },
  step: { ...prize, submit: step.submit, done: '兑换成功' },
} satisfies Record<string, OrderKind>

export type KindWord = keyof typeof orderKinds
