import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { phone, type WechatPayData } from '@/shell/phone'
import { $alert } from '@/shell/screens/feedback'
import { callPay, payByChannel } from './channels'
import { UNHEARD, type PaidOrders } from './doubt'

/** Pays what is no order of goods, by WeChat Pay on whatever phone there is: true when paid. Otherwise the user has been told. */
export async function payByWechat(payData: unknown, bought?: PaidOrders) {
  const inBrowser = phone.wechatPay && !phone.paymentChannels
  try {
    const how = await (inBrowser
      ? callPay(payData as WechatPayData, bought)
      : payByChannel('wxpay', payData, bought))
    if (how === 'unheard') await $alert(UNHEARD)
    return how === 'paid'
  } finally {
    // Whatever the phone says of it, the mall may have the money.
    changed('money', 'level')
    void updateUserInfo()
  }
}
