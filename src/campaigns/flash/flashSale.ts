/*
 * Describes to the payment code how a flash-sale order is submitted, paid, looked up and left,
 * both from the checkout and, under `open`, for an order that already exists.
 */
import { askPayment } from '@/pay/askPayment'
import { through, type PayKind } from '@/pay/kind'
import { inDetails } from '@/pay/standing'
import { ApiTable } from '@/shell/api'
import { landing } from './landing'

const { submit, pay_data, app_pay_data, order_detail } = ApiTable.miaosha

/** What is bought in flash sales. */
export const flashSale: PayKind = {
  submit,
  payData: through(app_pay_data, pay_data, pay_data),
  list: 'miaosha',
  done: '提交成功',
  lost: '出现错误',
  look: inDetails(order_detail),
  landing,
  open: { payData: through(app_pay_data, app_pay_data), choose: askPayment },
}
