import { callPay } from '@/pay/channels'
import type { PayKind } from '@/pay/kind'
import { newestOpen } from '@/pay/newestOpen'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { PointsForm, PointsOrderMade } from '@/shell/api/records/points'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert } from '@/shell/screens/feedback'

const { integral } = ApiTable
const list = '积分订单'

/** What was bought with points: complete at once, or its money part is paid in WeChat's browser. */
export const pointsOrder: PayKind<PointsForm, PointsOrderMade | null, { type: Numeric }> = {
  submit: integral.submit,
  submitting: '提交中',
  list,
  done: '兑换成功',
  lost: '没有收到商城的回复，请在订单里查看',
  tell: (msg) => $alert({ title: '提示', content: msg }),
  async settle({ type, data }, _form, left) {
    void updateUserInfo()
    if (Number(type) === 1) return { how: 'paid', way: 'free' }
    const ids = left() ? undefined : await newestOpen(integral.order.list)
    return { how: ids ? await callPay(data, { list, ids }) : 'unpaid', way: 'wechat' }
  },
  // What needs no money is complete, if it was made at all.
  landing: ({ how, due }) => ({
    name: 'IntegralOrderList',
    query: { status: how === 'paid' || due === 0 ? 1 : 0 },
  }),
}
