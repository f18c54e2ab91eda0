import { $choose } from '@/shell/screens/feedback'
import { ALIPAY, BALANCE, WECHAT } from './payTypes'

/** Alipay or WeChat Pay; nothing when the question was left. */
export async function askOnline() {
  const how = await $choose({ content: '选择线上支付方式', yesText: '支付宝支付', noText: '微信支付' })
  return how && (how === 'yes' ? ALIPAY : WECHAT)
}

/** The code of the way of paying: through the phone, which then asks for the channel, or from the balance. */
export async function askPayment() {
  const how = await $choose({ content: '选择支付方式', yesText: '线上支付', noText: '余额支付' })
  return how === 'yes' ? askOnline() : how && BALANCE
}
