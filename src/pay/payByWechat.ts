import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { phone, type WechatPayData } from '@/shell/phone'
import { callPay, payByChannel } from './channels'

/** Pays what is no order, by WeChat Pay on whatever phone there is: true when paid. Otherwise the user has been told. */
export async function payByWechat(payData: unknown) {
  try {
    if (phone.wechatPay && !phone.paymentChannels) return await callPay(payData as WechatPayData)
    return (await payByChannel('wxpay', payData)) === 'paid'
  } finally {
    // Whatever the phone says of it, the mall may have the money.
    changed('money', 'level')
    void updateUserInfo()
  }
}
