import { changed } from '@/shell/changes'
import { $alert } from '@/shell/feedback'
import { phone, type WechatPayData } from '@/shell/phone'
import { updateUserInfo } from '@/shell/userInfo'
import { callPay, payByChannel } from './channels'

async function pay(payData: unknown) {
  if (phone.paymentChannels) return payByChannel('wxpay', payData)
  if (phone.wechatPay) return callPay(payData as WechatPayData)
  await $alert('获取支付通道失败')
  return false
}

/** Pays what is no order, by WeChat Pay on whatever phone there is: true when paid. Otherwise the user has been told. */
export async function payByWechat(payData: unknown) {
  try {
    return await pay(payData)
  } finally {
    // Whatever the phone says of it, the mall may have the money.
    changed('money', 'level')
    void updateUserInfo()
  }
}
