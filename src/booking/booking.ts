/*
 * Describes to the pay code how a booking is submitted, paid and left. `settle` turns the mall's
 * answer into an outcome, and `landing` turns that outcome into a tab of the order list.
 */
import { askPayment } from '@/pay/askPayment'
import { payByChannel } from '@/pay/channels'
import { isComplete, through, type PayKind } from '@/pay/kind'
import { ALIPAY, payWords } from '@/pay/payTypes'
import { ApiTable } from '@/shell/api'
import type { BookForm } from '@/shell/api/book'
import type { Numeric } from '@/shell/api/entry'
import type { OrderMade, PayData } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $toast } from '@/shell/screens/feedback'

const { submit, order_pay, order_list } = ApiTable.book

/**
 * An outcome that is missing here would give the list no status.
 */
const tabs = { paid: 1, unpaid: 0, unheard: 0, stay: 0, unknown: -1 }

/** What was booked. */
export const booking: PayKind<BookForm, (OrderMade & PayData) | null, { type: Numeric }> = {
  submit,
  list: 'book',
  done: '提交成功',
  lost: '出现错误',
  tell: $alert,
  waits: true,
  orders: order_list,
  async settle(answer, { pay_type }, left, findOrder) {
    if (isComplete(answer)) {
      void updateUserInfo()
      $toast('提交成功')
      return { how: 'paid' }
    }
    // Asked before the channel is opened, so no payment starts once this holds.
    if (left()) return { how: 'unpaid' }
    const how = await payByChannel(
      pay_type === payWords[ALIPAY] ? 'alipay' : 'wxpay',
      answer.data,
      findOrder(),
    )
    // Told whatever the outcome, so that logs listening for either are asked for again.
    changed('order', 'money')
    // `tabs` has no entry for 'missing'; as 'unpaid' it leads to status 0.
    return { how: how === 'missing' ? 'unpaid' : how }
  },
  landing: ({ how }) => ({ name: 'BookOrder', query: { status: tabs[how] } }),
  open: { payData: through(order_pay, order_pay), key: 'id', choose: askPayment },
}
