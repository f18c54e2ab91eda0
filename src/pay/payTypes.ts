import type { Numeric } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'

const texts: Record<string, string> = { 0: '微信支付', 2: '货到付款', 3: '余额支付', 4: '支付宝支付' }

/** The words for a way of paying, empty while none is chosen. */
export const payTypeText = (payment: Numeric) => texts[payment] ?? ''

/** An order that is still open, as the lists of every kind show it. */
export interface OpenOrder {
  order_id: Numeric
  pay_type_list?: PayType[]
  goods_list?: { pay_type_list?: PayType[] }[]
}

/** How an open order can be paid, where its list doesn't say it for all: by WeChat Pay at least. */
export const payTypesOf = ({ pay_type_list, goods_list }: OpenOrder): PayType[] =>
  pay_type_list ?? goods_list?.[0]?.pay_type_list ?? [{ payment: 0, name: payTypeText(0) }]
