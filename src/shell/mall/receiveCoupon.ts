import { ApiTable } from '../api'
import type { Listed, Numeric } from '../api/entry'
import type { CouponTemplate } from '../api/records/common'
import { request } from '../asking/request'
import { $toast } from '../screens/feedback'
import { useStore } from '../store'
import { listOf } from '../utils'

/** Shows a coupon as received in its own record, which may stand in several places. */
export const markReceived = (coupon: CouponTemplate) =>
  void Object.assign(coupon, { is_receive: 1, receive_content: '已领取' })

/**
 * Receives a coupon for the signed-in member. `coupon_list` are the offered coupons as they are then,
 * if the mall told: it may do so with a refusal too.
 */
export async function receiveCoupon(
  id: Numeric,
  { refused = $toast, lost }: { refused?: (msg: string) => void; lost?: string } = {},
) {
  let coupon_list: Listed<CouponTemplate> | undefined
  const answer = await request(
    ApiTable.coupon.receive,
    { id },
    {
      loading: '领取中',
      refused({ msg, data }) {
        refused(msg)
        coupon_list = data?.coupon_list
      },
      lost,
    },
  )
  if (answer) {
    coupon_list = answer.data?.coupon_list
    if (answer.data?.list) useStore().setCouponList(listOf(answer.data.list))
  }
  return { received: !!answer, coupon_list: coupon_list ? listOf(coupon_list) : undefined }
}
