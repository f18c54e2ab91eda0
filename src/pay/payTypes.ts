import type { Listed, Numeric } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'
import { listOf } from '@/shell/utils'

/** The codes of the ways of paying. */
export const WECHAT = 0
export const CASH_ON_DELIVERY = 2
export const BALANCE = 3
export const ALIPAY = 4

const texts: Record<string, string> = {
  [WECHAT]: '微信支付',
  [CASH_ON_DELIVERY]: '货到付款',
  [BALANCE]: '余额支付',
  [ALIPAY]: '支付宝支付',
}

/** What pay requests call a way of paying, by its code. */
export const payWords = {
  [WECHAT]: 'WECHAT_PAY',
  [CASH_ON_DELIVERY]: 'HUODAO_PAY',
  [BALANCE]: 'BALANCE_PAY',
  [ALIPAY]: 'ALIPAY',
} as const

export type PayWay = keyof typeof payWords

/** The words for a way of paying, empty while none is chosen. */
export const payTypeText = (payment: Numeric) => texts[payment] ?? ''

type Ways = Listed<PayType>
/** An order that is still open, as the lists of every kind show it. */
export interface OpenOrder {
  order_id: Numeric
  pay_type_list?: Ways
  goods_list?: Listed<{ pay_type_list?: Ways }>
}

/** How an open order can be paid: as its list says for all, an empty one too, or else as the order does; by WeChat Pay at least. */
export function payTypesOf({ pay_type_list, goods_list }: Omit<OpenOrder, 'order_id'>, ofList?: Ways) {
  const told = ofList || pay_type_list || listOf(goods_list)[0]?.pay_type_list
  return told ? listOf(told) : [{ payment: WECHAT, name: payTypeText(WECHAT) }]
}
