import { askPayment } from '@/pay/askPayment'
import { payByChannel } from '@/pay/channels'
import type { PayKind } from '@/pay/kind'
import { newestOpen } from '@/pay/newestOpen'
import { ApiTable } from '@/shell/api'
import type { BookForm } from '@/shell/api/book'
import type { Numeric } from '@/shell/api/entry'
import type { OrderMade, PayData } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $toast } from '@/shell/screens/feedback'

const { submit, order_pay, order_list } = ApiTable.book
const list = '预约订单'

/** Pays with what the submission answered. Whatever isn't paid now is paid from the list. */
async function payNow(pay_type: string, payData: unknown) {
  const ids = await newestOpen(order_list)
  if (!ids) return 'unpaid'
  const how = await payByChannel(pay_type === 'ALIPAY' ? 'alipay' : 'wxpay', payData, { list, ids })
  changed('order', 'money')
  return how === 'missing' ? 'unpaid' : how
}

const tabs = { paid: 1, unpaid: 0, unheard: 0, stay: 0, unknown: -1 }

/** What was booked. */
export const booking: PayKind<BookForm, (OrderMade & PayData) | null, { type: Numeric }> = {
  submit,
  list,
  done: '提交成功',
  lost: '出现错误',
  tell: $alert,
  waits: true,
  async settle({ type, data }, { pay_type }, left) {
    if (Number(type) !== 1) return { how: left() ? 'unpaid' : await payNow(pay_type, data) }
    void updateUserInfo()
    $toast('提交成功')
    return { how: 'paid' }
  },
  landing: ({ how }) => ({ name: 'BookOrder', query: { status: tabs[how] } }),
  open: { payData: { 0: order_pay, 3: order_pay, 4: order_pay }, key: 'id', choose: askPayment },
}
