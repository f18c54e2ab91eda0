import { callPay } from '@/pay/channels'
import { through, type PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { PointsForm, PointsOrderMade } from '@/shell/api/records/points'
import { updateUserInfo } from '@/shell/userInfo'

const { order, integral } = ApiTable

/** What was bought with points: complete at once, or its money part is paid in WeChat's browser. */
export const pointsOrder: PayKind<PointsForm, PointsOrderMade | null, { type: Numeric }> = {
  submit: integral.submit,
  payData: through(order.app_pay_data, order.pay_data),
  done: '兑换成功',
  lost: '没有收到商城的回复，请在订单里查看',
  async settle({ type, data }) {
    void updateUserInfo()
    if (Number(type) === 1) return { how: 'paid', way: 'free' }
    return { how: (await callPay(data!)) ? 'paid' : 'unpaid', way: 'wechat' }
  },
  landing: ({ how }) => ({ name: 'IntegralOrderList', query: { status: how === 'paid' ? 1 : 0 } }),
}
