import type { Numeric } from '@/shell/api/entry'
import type { CouponExchange, Exchanges } from '@/shell/api/records/points'
import { isOn, listOf } from '@/shell/utils'

/** How an exchanged coupon stands: 1 used, 2 expired, otherwise an empty text. `now` is in seconds. */
export function couponStatus(
  { is_use, end_time }: Pick<CouponExchange, 'is_use' | 'end_time'>,
  now: number,
): Numeric {
  if (isOn(is_use)) return 1
  return parseInt(String(end_time)) < now ? 2 : ''
}

/** Both collections as lists, whichever way they came. */
export const exchangesOf = (exchanges?: Exchanges | null) => ({
  coupon: listOf(exchanges?.coupon),
  goods: listOf(exchanges?.goods),
})
