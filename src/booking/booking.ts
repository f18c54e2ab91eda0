import { askPayment } from '@/pay/askPayment'
import { payByChannel } from '@/pay/channels'
import type { PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'
import type { BookForm } from '@/shell/api/book'
import type { Numeric } from '@/shell/api/entry'
import type { OrderMade, PayData } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $toast } from '@/shell/screens/feedback'

const { submit, order_pay } = ApiTable.book

/** Pays with what the submission answered. It named no order: whatever isn't paid now is paid from the list. */
async function payNow(pay_type: string, payData: unknown) {
  const how = await payByChannel(pay_type === 'ALIPAY' ? 'alipay' : 'wxpay', payData)
  changed('order', 'money')
  return how === 'paid'
}

const tabs = { paid: 1, unpaid: 0, stay: 0, unknown: -1 }

/** What was booked. */
export const booking: PayKind<BookForm, (OrderMade & PayData) | null, { type: Numeric }> = {
  submit,
  list: '预约订单',
  done: '提交成功',
  lost: '出现错误',
  tell: $alert,
  waits: true,
  async settle({ type, data }, { pay_type }, left) {
    if (Number(type) !== 1) return { how: !left() && (await payNow(pay_type, data)) ? 'paid' : 'unpaid' }
    void updateUserInfo()
    $toast('提交成功')
    return { how: 'paid' }
  },
  landing: ({ how }) => ({ name: 'BookOrder', query: { status: tabs[how] } }),
  open: { payData: { 0: order_pay, 3: order_pay, 4: order_pay }, key: 'id', choose: askPayment },
}
