import { askOnline } from '@/pay/askPayment'
import { WECHAT } from '@/pay/payTypes'
import { very_mobile } from '../phone'

/** The checkouts of campaigns take any number that could be a telephone's, and "线上支付" asks for the channel. */
export const campaignRules = {
  delivery: { isPhone: very_mobile },
  choose: (payment: number) => (payment === WECHAT ? askOnline() : payment),
}
