import { callPay } from '@/pay/channels'
import { isComplete, type PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { PointsForm, PointsOrderMade } from '@/shell/api/records/points'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, wordsOf } from '@/shell/screens/feedback'

const { submit, order } = ApiTable.integral
const tell = (msg: string) => $alert({ title: '提示', content: msg })

/** What was bought with points: complete at once, or its money part is paid in WeChat's browser. */
export const pointsOrder: PayKind<PointsForm, PointsOrderMade | null, { type: Numeric }> = {
  submit,
  submitting: '提交中',
  list: 'integral',
  done: '兑换成功',
  lost: '没有收到商城的回复，请在订单里查看',
  tell,
  orders: order.list,
  async settle(answer, _form, left, findOrder) {
    void updateUserInfo()
    if (isComplete(answer)) return { how: 'paid', way: 'free' }
    return { how: left() ? 'unpaid' : await callPay(answer.data, findOrder()), way: 'wechat' }
  },
  // What needs no money is complete, if it was made at all.
  landing: ({ how, due }) => ({
    name: 'IntegralOrderList',
    query: { status: how === 'paid' || (how === 'unknown' && due === 0) ? 1 : 0 },
  }),
  async open(id, orders) {
    const refused = (answer: Answer) => tell(wordsOf(answer)).then(() => changed('order'))
    const answer = await request(order.pay_data, { id }, { loading: '正在提交', refused })
    if (!answer) return { how: 'stay' }
    const how = await callPay(answer.data, orders)
    // Whatever the phone says of it, the mall may have the money.
    changed('order')
    return { how: how === 'unpaid' ? 'stay' : how, way: 'wechat' }
  },
}
