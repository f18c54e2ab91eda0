import type { UserCoupon } from '../../../src/shell/api/records/checkout'
import type { CouponTemplate } from '../../../src/shell/api/records/common'
import type { PointsPrice } from '../../points/state/offers'

/** A coupon of the mall, in cents. `left` is how many are still to be had. */
export interface Coupon {
  id: number
  name: string
  sub_price: number
  min_price: number
  /** Takes no amount off, but leaves so many tenths to pay. */
  discount?: number
  /** Valid for so many days after receipt, or between two dates. */
  expire_day: number
  begintime: string
  endtime: string
  /** Where it counts: empty lists mean everything. */
  cat_ids: number[]
  goods_ids: number[]
  left: number
  /** How many one member may receive. */
  limit: number
  /** Counts for the goods of this merchant alone, and is offered with them. */
  mch_id?: number
  /** Comes out of games and envelopes or costs points, and is never offered for nothing. */
  given?: boolean
  /** What it costs in the points mall; the money is in cents. */
  cost?: PointsPrice
}
/** A coupon that a member has received. */
export interface OwnedCoupon {
  id: number
  coupon_id: number
  member_id: number
  begin_time: string
  end_time: string
  used: boolean
  /** What the member gave for it, and when. */
  paid?: PointsPrice & { time: number }
}

/** Amounts are in yuan. */
export const coupon = (
  id: number,
  name: string,
  sub: number,
  min: number,
  more: Partial<Coupon> = {},
): Coupon => ({
  id,
  name,
  sub_price: sub * 100,
  min_price: min * 100,
  expire_day: 7,
  begintime: '',
  endtime: '',
  cat_ids: [],
  goods_ids: [],
  left: 100,
  limit: 1,
  ...more,
})

const forPoints = (
  id: number,
  name: string,
  [sub, min]: [number, number],
  integral: number,
  yuan = 0,
  more: Partial<Coupon> = {},
) => coupon(id, name, sub, min, { given: true, cost: { integral, price: yuan * 100 }, ...more })

const year = new Date().getFullYear()
/** For coupons that end on a day, however long ago they were received. */
export const dated = { expire_day: 0, begintime: `${year}-01-01`, endtime: `${year + 1}-12-31` }

export const createCoupons = (): Coupon[] => [
  coupon(1, '新人见面礼', 10, 59),
  coupon(2, '满减神券', 20, 199, { ...dated, limit: 3 }),
  coupon(3, '鲜果专享券', 8, 49, { goods_ids: [1, 3, 6, 11] }),
  coupon(4, '家居品类券', 15, 99, { ...dated, cat_ids: [34, 35, 36, 37] }),
  // Everybody comes too late for this one.
  coupon(5, '限量秒抢券', 50, 100, { left: 0 }),
  coupon(6, '无门槛立减', 2.5, 0, { limit: 2 }),
  coupon(7, '会员日全场券', 0, 200, { discount: 8.8, left: 0 }),

  forPoints(11, '积分专享券', [10, 50], 100, 0, { limit: 3 }),
  forPoints(12, '家居焕新券', [30, 159], 200, 1, { ...dated, limit: 2, cat_ids: [34, 35, 36, 37] }),
  forPoints(13, '周末零食券', [5, 29], 300, 0, { left: 0 }),
  forPoints(14, '大额满减券', [80, 499], 9000),
]

const appointType = ({ cat_ids, goods_ids }: Coupon) => (cat_ids.length ? 1 : goods_ids.length ? 2 : 0)

/** Where it counts, in words. */
const scopeText = (coupon: Coupon) =>
  coupon.mch_id
    ? '限本店商品使用'
    : ['全场通用', '限指定分类商品使用', '限指定商品使用'][appointType(coupon)]!

const day = (time: number) => new Date(time).toISOString().slice(0, 10)

export const ownCoupon = (template: Coupon, member_id: number, id: number, now: number): OwnedCoupon => ({
  id,
  coupon_id: template.id,
  member_id,
  begin_time: template.expire_day ? day(now) : template.begintime,
  end_time: template.expire_day ? day(now + template.expire_day * 86_400_000) : template.endtime,
  used: false,
})

const amount = (cents: number) => String(cents / 100)

function contentOf({ limit, left }: Coupon, received: number) {
  if (received >= limit) return '已领取'
  if (!left) return '已抢光'
  return received ? `已领${received}张` : '立即领取'
}

/** A coupon as the app shows it to somebody who has received so many of them. */
export const templateOf = (coupon: Coupon, received: number): CouponTemplate => ({
  id: coupon.id,
  name: coupon.name,
  sub_price: amount(coupon.sub_price),
  min_price: amount(coupon.min_price),
  discount_type: coupon.discount ? 1 : 2,
  discount: coupon.discount,
  expire_type: coupon.expire_day ? 1 : 2,
  expire_day: coupon.expire_day,
  begintime: coupon.begintime,
  endtime: coupon.endtime,
  appoint_type: appointType(coupon),
  goods: coupon.goods_ids.map((id) => ({ id })),
  is_receive: received >= coupon.limit ? 1 : 0,
  receive_content: contentOf(coupon, received),
  desc: scopeText(coupon),
})

/** 0 usable, 1 used, 2 expired. */
export function ownedStatus({ used, end_time }: OwnedCoupon, now: number) {
  if (used) return 1
  return end_time < day(now) ? 2 : 0
}

/** A coupon as its owner sees it. */
export const ownedView = (owned: OwnedCoupon, coupon: Coupon, now: number): UserCoupon => ({
  user_coupon_id: owned.id,
  name: coupon.name,
  desc: scopeText(coupon),
  sub_price: coupon.sub_price / 100,
  min_price: coupon.min_price / 100,
  min_price_desc: coupon.min_price ? `满${coupon.min_price / 100}元可用` : '无门槛',
  begin_time: owned.begin_time,
  end_time: owned.end_time,
  is_forever: 0,
  status: ownedStatus(owned, now),
  type: coupon.min_price ? 0 : 1,
  appoint_type: appointType(coupon),
  cat_id_list: coupon.cat_ids,
  goods_id_list: coupon.goods_ids,
})
