/*
 * Builds the price rows of three kinds of orders, in the order in which they are drawn. The small
 * builders decide whether a row has something to say, and the exported functions choose and
 * arrange them. What doesn't apply stays in the array as false or undefined.
 */
import type { Numeric } from '@/shell/api/entry'
import type { MsOrderDetail, OrderDetail, PtOrderDetail } from '@/shell/api/records/orders'
import { cents } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'
import { isAtCounter } from '../orderType'
import { amountOf, row, said } from './rows'

const amount = (label: string, value?: Numeric) => row(label, amountOf(value))
/**
 * Where `cents` gives 0, the row reads ￥0.00, whatever form the price came in.
 */
const total = (price: Numeric) => amount('商品总额', cents(price) ? price : '0.00')
const fee = (label: string, value?: Numeric) => cents(value) > 0 && row(label, `￥${value}`)
/**
 * Compared in cents but printed as received: '5.00' reads -￥5.00, and 0 gives no row.
 */
const deduction = (label: string, value?: Numeric) => cents(value) > 0 && row(label, `-￥${value}`)
const pieces = ({ num }: { num?: Numeric }) => row('商品数量', `${num ?? ''}件`)

/**
 * The rate counts in tenths: 8.5 reads 8.5折, while 10 is the full price and gives no row. The
 * default covers only undefined; null becomes 0 and fails the lower bound.
 */
const discount = (rate: Numeric = 10) => Number(rate) > 0 && Number(rate) < 10 && row('会员折扣', `${rate}折`)
/**
 * `before_update` is itself the label of the row.
 */
const changed = ({ before_update, update_price }: { before_update?: string; update_price?: Numeric }) =>
  !!before_update && amount(before_update, update_price)

export function orderPriceRows(order: OrderDetail) {
  const hasGoods = !isAtCounter(order)
  return [
    amount('商品总额', order.goods_price),
    hasGoods && pieces(order),
    deduction('优惠券优惠', order.coupon_price),
    Number(order.goods_card_num) > 0 && row('商品卡抵扣', `-${order.goods_card_num}件`),
    deduction('积分抵扣', order.integral?.forehead),
    discount(order.discount),
    changed(order),
    fee('团长优惠', order.colonel),
    hasGoods && amount('运费', order.express_price),
    fee('附加费', order.extra_price),
    said('买家留言', order.content),
    said('商家留言', order.words),
  ]
}

export const msPriceRows = (order: MsOrderDetail) => [
  total(order.goods_price),
  pieces(order),
  deduction('优惠券优惠', order.coupon_price),
  deduction('积分抵扣', order.integral?.forehead),
  discount(order.discount),
  changed(order),
  amount('运费', order.express_price),
  said('买家留言', order.content),
  said('商家留言', order.words),
]

export const ptPriceRows = (order: PtOrderDetail) => [
  total(order.goods_price),
  pieces(order),
  isOn(order.is_colonel) && fee('团长优惠', order.colonel),
  amount('运费', order.express_price),
  fee('附加费', order.extra_price),
  said('买家留言', order.content),
]
