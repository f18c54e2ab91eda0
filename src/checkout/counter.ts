import { BALANCE, CASH_ON_DELIVERY, WECHAT } from '@/pay/payTypes'
import type { CounterWay } from '@/shell/api/facepay'
import type { MerchantBlock, UserCoupon } from '@/shell/api/records/checkout'
import { atLeastOneCent, cents } from '@/shell/texts/money'

/** Paying an amount at a shop's counter. */

/** The mall names the ways of paying here, and orders want their codes. */
const paymentOf: Record<string, number> = {
  微信支付: WECHAT,
  线下支付: 1,
  货到付款: CASH_ON_DELIVERY,
  余额支付: BALANCE,
}

/** The code of a way, by its name, or as the mall gives it beside a name of its own; -1 where nobody knows it. */
export function wayOf({ name, payment }: CounterWay) {
  const code = paymentOf[name] ?? parseInt(String(payment))
  return Number.isNaN(code) ? -1 : code
}

/** As much of a typed text as is an amount. */
export const amountIn = (text = '') => /^\d{0,7}(\.\d{0,2})?/.exec(text)![0]

/** What is due in cents; nothing while no amount is typed. */
export function duePrice(price: string, coupon?: UserCoupon) {
  const amount = cents(price)
  return amount < 1 ? 0 : atLeastOneCent(amount - cents(coupon?.sub_price))
}

/** What the rows for discount and coupon say. */
export function couponTexts(coupons: UserCoupon[], coupon?: UserCoupon) {
  if (coupon)
    return {
      coupon_info: `优惠${coupon.sub_price}元`,
      coupon: `满${coupon.min_price ?? ''}减${coupon.sub_price}元`,
    }
  return {
    coupon_info: '暂无优惠',
    coupon: coupons.length ? `有${coupons.length}张优惠券可用` : '暂无可用优惠券',
  }
}

/** The mall prices such an order by what stands in its first block. */
export const counterBlock = (
  block: MerchantBlock,
  typed: { price: string; content: string; coupon_list: UserCoupon[]; coupon?: UserCoupon },
): MerchantBlock => ({
  ...block,
  total_price: typed.price,
  level_price: typed.price,
  show: false,
  offline: 0,
  express_price: 0,
  shop: {},
  // The form spends points wherever a block lets them take something off, and nobody was asked about that here.
  integral: block.integral && { ...block.integral, forehead_integral: 0, forehead: 0 },
  picker_coupon: typed.coupon ?? {},
  coupon_list: typed.coupon_list,
  plugin_type: 6,
  content: typed.content,
})
