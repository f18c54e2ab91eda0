/*
 * Describes to the pay code how support for a project is submitted, paid and looked up in the
 * order list. An order opened later lets the user choose the payment first.
 */
import { askPayment } from '@/pay/askPayment'
import { through, type PayKind } from '@/pay/kind'
import { inList } from '@/pay/standing'
import { ApiTable } from '@/shell/api'
import { landing } from './landing'

const { submit, pay_data, app_pay_data, crowdfunding_order_list } = ApiTable.crowdfunding

/** The support for a project. */
export const crowdfundingOrder: PayKind = {
  submit,
  payData: through(app_pay_data, pay_data, pay_data),
  list: 'crowdfunding',
  done: '提交成功',
  lost: '出现错误',
  waits: true,
  look: inList(crowdfunding_order_list),
  landing,
  open: { payData: through(app_pay_data, pay_data), choose: askPayment },
}
