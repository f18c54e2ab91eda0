import { $choose } from '@/shell/screens/feedback'

/** Alipay (4) or WeChat Pay (0); nothing when the question was left. */
export async function askOnline() {
  const how = await $choose({ content: '选择线上支付方式', yesText: '支付宝支付', noText: '微信支付' })
  return how && (how === 'yes' ? 4 : 0)
}

/** The code of the way of paying: through the phone, which then asks for the channel, or from the balance (3). */
export async function askPayment() {
  const how = await $choose({ content: '选择支付方式', yesText: '线上支付', noText: '余额支付' })
  return how === 'yes' ? askOnline() : how && 3
}
