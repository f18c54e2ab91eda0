import { askPayment } from '@/pay/askPayment'
import type { PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'
import { landing } from './landing'

const { submit, pay_data, app_pay_data } = ApiTable.crowdfunding

/** The support for a project. */
export const crowdfundingOrder: PayKind = {
  submit,
  payData: { 0: app_pay_data, 2: pay_data, 3: pay_data, 4: app_pay_data },
  list: '众筹订单',
  done: '提交成功',
  lost: '出现错误',
  waits: true,
  landing,
  open: { payData: { 0: app_pay_data, 3: pay_data, 4: app_pay_data }, choose: askPayment },
}
