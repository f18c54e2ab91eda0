/*
 * Lists the coupons on offer and lets a member take one. Both rest on receivedBy, which counts
 * from the owned coupons, so no separate tally has to be kept.
 */
import type { ApiTable } from '../../src/shell/api'
import { Refusal, type Call, type Handlers } from '../answer'
import { ownCoupon, templateOf } from '../state/coupons'

/**
 * Without a visitor the id is undefined and matches no owner, so the count is 0.
 */
const receivedBy = ({ mall, visitor }: Call, id: number) =>
  mall.state.ownedCoupons.filter(({ coupon_id, member_id }) => coupon_id === id && member_id === visitor?.id)
    .length

/** All coupons of the mall, as the visitor may receive them now. */
export const offeredCoupons = (call: Call) =>
  call.mall.state.coupons
    .filter(({ given }) => !given)
    .map((coupon) => templateOf(coupon, receivedBy(call, coupon.id)))

export const coupons: Handlers<typeof ApiTable> = {
  coupon: {
    receive({ id }, call) {
      const { member, mall } = call
      const coupon = mall.state.coupons.find((each) => each.id === Number(id) && !each.given)
      if (!coupon) throw new Refusal('优惠券不存在')
      // The refusal carries the current list, so the page can bring itself up to date.
      if (receivedBy(call, coupon.id) >= coupon.limit)
        throw new Refusal('您已经领过这张券了', { coupon_list: offeredCoupons(call) })
      if (!coupon.left) throw new Refusal('来晚了，已经被抢光了')
      coupon.left -= 1
      mall.state.ownedCoupons.push(ownCoupon(coupon, member.id, mall.state.newId(), mall.state.now()))
      // Built after the coupon was handed over, so the counts already include it.
      return { coupon_list: offeredCoupons(call), list: offeredCoupons(call) }
    },
  },
}
