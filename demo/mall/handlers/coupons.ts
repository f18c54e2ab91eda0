/*
 * Answers the coupon requests from two lists in the mall's state: the coupons on offer and the
 * copies that members own. Receiving takes one from the first and adds one to the second. The
 * replies are computed anew from both, so the number a visitor has received is counted from the
 * owned copies and not stored.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { CouponRecord } from '../../../src/shell/api/coupon'
import { Refusal, type Call, type Handlers } from '../answer'
import { pageOf } from '../paged'
import type { State } from '../state'
import { everyCategory } from '../state/categories'
import { ownCoupon, ownedStatus, ownedView, templateOf, type Coupon } from '../state/coupons'

/**
 * Without a visitor the id to compare is undefined, so no owned copy matches and the count is 0.
 */
const receivedBy = ({ mall, visitor }: Call, id: number) =>
  mall.state.ownedCoupons.filter(({ coupon_id, member_id }) => coupon_id === id && member_id === visitor?.id)
    .length

/** All coupons of the mall, as the visitor may receive them now. */
export const offeredCoupons = (call: Call) =>
  call.mall.state.coupons
    .filter(({ given, mch_id }) => !given && !mch_id)
    .map((coupon) => templateOf(coupon, receivedBy(call, coupon.id)))

/** What a merchant offers in the shop. */
export const couponsOfShop = (call: Call, shop: number) =>
  call.mall.state.coupons
    .filter(({ mch_id }) => mch_id === shop)
    .map((coupon) => templateOf(coupon, receivedBy(call, coupon.id)))

/** What a member has in a status, the newest first. */
const ownCoupons = ({ ownedCoupons, coupons: all, now }: State, member_id: number, status: number) =>
  ownedCoupons
    .filter((owned) => owned.member_id === member_id && ownedStatus(owned, now()) === status)
    .map((owned) =>
      ownedView(
        owned,
        all.find(({ id }) => id === owned.coupon_id)!,
        now(),
      ),
    )
    .reverse()

/** The categories or goods that a coupon is for; none when it is for everything. */
export function scopeNames({ categories, goods }: State, { cat_ids, goods_ids }: Coupon) {
  // Categories take precedence: goods_ids count only when cat_ids is empty. With both empty the
  // result is undefined, not an empty list.
  const ids = cat_ids.length ? cat_ids : goods_ids
  const all = cat_ids.length ? everyCategory(categories) : goods
  return ids.length ? all.filter(({ id }) => ids.includes(id)).map(({ name }) => ({ name })) : undefined
}

/**
 * min_price is in cents, so 9900 reads as 满99元; 0 gives the text without a minimum.
 */
const ruleOf = ({ min_price }: Coupon) =>
  [
    min_price ? `商品金额满${min_price / 100}元可用，不能抵扣运费。` : '商品金额不限，不能抵扣运费。',
    '每笔订单限用一张，不能兑换现金。',
    '取消订单后，未过期的优惠券会退回。',
  ].join('\n')

const detailOf = (state: State, coupon: Coupon, received: number): CouponRecord => ({
  ...templateOf(coupon, received),
  title: coupon.name,
  cat: coupon.cat_ids.length ? scopeNames(state, coupon) : [],
  goods_id_list: coupon.goods_ids,
  rule: ruleOf(coupon),
})

export const coupons: Handlers<typeof ApiTable> = {
  coupon: {
    list: (_, call) => ({ list: offeredCoupons(call) }),
    detail({ user_conpon_id, coupon_id }, call) {
      const { state } = call.mall
      const templateFor = (wanted: number) => state.coupons.find(({ id }) => id === wanted)
      // A missing, empty or zero user_conpon_id turns into NaN or 0, and the request is then about
      // the coupon on offer instead of an owned copy.
      if (!Number(user_conpon_id)) {
        const coupon = templateFor(Number(coupon_id))
        if (!coupon || coupon.given) throw new Refusal('优惠券不存在')
        return { list: detailOf(state, coupon, receivedBy(call, coupon.id)) }
      }
      const owned = state.ownedCoupons.find(
        ({ id, member_id }) => id === Number(user_conpon_id) && member_id === call.member.id,
      )
      if (!owned) throw new Refusal('优惠券不存在')
      // The spread must come first, since the fields after it replace those of the template with
      // the values of this owned copy.
      const list = {
        ...detailOf(state, templateFor(owned.coupon_id)!, 1),
        is_receive: 1,
        status: ownedStatus(owned, state.now()),
        expire_type: 2,
        begintime: owned.begin_time,
        endtime: owned.end_time,
      }
      return { list }
    },
    user_list: ({ status, page }, { mall: { state }, member }) =>
      pageOf(ownCoupons(state, member.id, Number(status)), page, (mine) => mine),
    receive({ id }, call) {
      const { member, mall } = call
      const coupon = mall.state.coupons.find((each) => each.id === Number(id) && !each.given)
      if (!coupon) throw new Refusal('优惠券不存在')
      // The limit is checked before the stock, so a member who has reached it gets this answer
      // even when none are left. The checks precede the changes, so a refusal leaves the state as
      // it was.
      if (receivedBy(call, coupon.id) >= coupon.limit)
        throw new Refusal('您已经领过这张券了', { coupon_list: offeredCoupons(call) })
      if (!coupon.left) throw new Refusal('来晚了，已经被抢光了')
      coupon.left -= 1
      mall.state.ownedCoupons.push(ownCoupon(coupon, member.id, mall.state.newId(), mall.state.now()))
      // Built after the push, so both lists already count the new copy.
      return { coupon_list: offeredCoupons(call), list: ownCoupons(mall.state, member.id, 0) }
    },
  },
}
