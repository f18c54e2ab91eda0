import { askPayment } from '@/pay/askPayment'
import type { PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'
import { landing } from './landing'

const { submit, pay_data, app_pay_data } = ApiTable.miaosha

/** What is bought in flash sales. */
export const flashSale: PayKind = {
  submit,
  payData: { 0: app_pay_data, 2: pay_data, 3: pay_data, 4: app_pay_data },
  list: '秒杀订单',
  done: '提交成功',
  lost: '出现错误',
  landing,
  open: { payData: { 0: app_pay_data, 3: app_pay_data, 4: app_pay_data }, choose: askPayment },
}
