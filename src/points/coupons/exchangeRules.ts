import type { Numeric } from '@/shell/api/entry'
import type { CouponOffer } from '@/shell/api/records/points'
import { pointsPrice } from '@/shell/texts/money'
import { textOf } from '@/shell/utils'

/** A missing figure compares with none. */
export const figure = (value: unknown) => parseInt(String(value).replaceAll(',', ''))

/** What the phone can already tell against an exchange; what it doesn't know it leaves to the mall. */
export function exchangeProblem(coupon: CouponOffer, points?: Numeric) {
  if (figure(coupon.integral) > figure(points)) return '您的积分不足'
  if (figure(coupon.total_num) <= 0) return '优惠券已兑完'
  if (figure(coupon.exchange_num) >= figure(coupon.user_num)) return '兑换次数已达上限'
  return ''
}

/** "100积分", "200积分+￥1" */
export const costOf = ({ integral, price }: CouponOffer) => pointsPrice(integral, price, '+￥')

/** How long the coupon counts that one would get; empty where the mall doesn't say. */
export const lastsFor = ({ expire_type, expire_day, begintime, endtime }: CouponOffer) =>
  Number(expire_type) === 1
    ? textOf(expire_day) && `自兑换起${expire_day}天`
    : [begintime, endtime].filter(textOf).join(' 至 ')
