import type { Numeric } from '../api/entry'
import { cents } from '../texts/money'
import { isOn } from '../utils'

/** The amount from which a coupon counts; `unit` stands behind it where there is room. */
export const thresholdOf = ({ min_price }: { min_price: Numeric }, unit = '') =>
  cents(min_price) > 0 ? `满${min_price}${unit}可用` : '无门槛'

/** What has become of a coupon: of an owned one by its `status`, otherwise as the mall says. Empty where nothing has. */
export function couponState({
  status,
  is_receive,
  receive_content,
}: {
  status?: Numeric
  is_receive?: Numeric
  receive_content?: string
}) {
  const ended = { 1: '已使用', 2: '已过期' }[Number(status)]
  return ended ?? (receive_content || (isOn(is_receive) ? '已领取' : ''))
}
