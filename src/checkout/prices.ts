import type { Numeric } from '@/shell/api/entry'
import type {
  MerchantBlock,
  MerchantShare,
  OfferRule,
  PointsRule,
  PreviewLine,
  UserCoupon,
} from '@/shell/api/records/checkout'
import { atLeastOneCent, cents } from '@/shell/texts/money'
import { listOf, sameId } from '@/shell/utils'

/** What orders cost. The checkouts show it, and the demo mall charges it. All amounts here are in cents. */

const contains = (list: Numeric[] | null | undefined, id: Numeric) =>
  listOf(list).some((each) => sameId(each, id))

type CouponRule = Partial<Pick<UserCoupon, 'sub_price' | 'appoint_type' | 'cat_id_list' | 'goods_id_list'>>
type CouponLine = Pick<PreviewLine, 'goods_id' | 'cat_id' | 'price'>

/**
 * What a coupon takes off: no more than the goods are worth that it counts for.
 * One that counts for none of the lines takes off its full amount, like one for everything.
 */
function couponOff(coupon: CouponRule, lines: CouponLine[]) {
  const { appoint_type, cat_id_list, goods_id_list } = coupon
  const times = ({ cat_id, goods_id }: CouponLine) => {
    if (Number(appoint_type) === 1) return listOf(cat_id).filter((id) => contains(cat_id_list, id)).length
    return Number(appoint_type) === 2 && contains(goods_id_list, goods_id) ? 1 : 0
  }
  const matched = lines.reduce((sum, line) => sum + times(line) * cents(line.price), 0)
  const off = cents(coupon.sub_price)
  return matched > 0 && matched < off ? matched : off
}

export type PricedBlock = Pick<
  MerchantBlock,
  | 'level_price'
  | 'picker_coupon'
  | 'integral'
  | 'offline'
  | 'express_price'
  | 'offer_rule'
  | 'is_area'
  | 'extra_price'
> & { goods_list: CouponLine[] }

/** A merchant's goods with coupon and points taken off. */
export function goodsPrice(
  { level_price, goods_list, picker_coupon, integral }: PricedBlock,
  points: boolean,
) {
  let price = cents(level_price)
  if (picker_coupon) price -= couponOff(picker_coupon, goods_list)
  if (points) price -= cents(integral?.forehead)
  return atLeastOneCent(price)
}

interface TotalPrice {
  new_total_price: number
  /** What stops the order while something of it is delivered. */
  offer_rule?: OfferRule
  is_area: boolean
}

/** An order that is priced merchant by merchant. */
export function getPrice(
  blocks: PricedBlock[],
  { points, extra }: { points: boolean; extra: boolean },
): TotalPrice {
  const delivered = blocks.filter(({ offline }) => !offline)
  const sum = (of: PricedBlock[], amount: (block: PricedBlock) => number) =>
    of.reduce((total, block) => total + amount(block), 0)
  return {
    new_total_price:
      sum(blocks, (block) => goodsPrice(block, points)) +
      sum(delivered, ({ express_price }) => cents(express_price)) +
      (extra ? sum(blocks, ({ extra_price }) => cents(extra_price)) : 0),
    offer_rule:
      delivered.findLast(({ offer_rule }) => Number(offer_rule?.is_allowed) === 1)?.offer_rule ?? undefined,
    is_area: delivered.some(({ is_area }) => Number(is_area) === 1),
  }
}

interface SingleOrder {
  total_price?: Numeric
  /** The order has goods of its own, not only those of merchants. */
  own: boolean
  picker_coupon?: Pick<UserCoupon, 'sub_price'> | false
  integral?: PointsRule | null
  level?: { discount?: Numeric } | null
  offline: number
  express_price: Numeric
  mch_list: Pick<MerchantShare, 'total_price' | 'express_price'>[]
}

/** An order that is priced as a whole. Coupon, points and discount count for its own goods only. */
export function singlePrice({ own, picker_coupon, integral, level, mch_list, ...order }: SingleOrder) {
  let price = cents(order.total_price)
  if (own) {
    if (picker_coupon) price -= cents(picker_coupon.sub_price)
    price -= cents(integral?.forehead)
    if (Number(level?.discount)) price = Math.round((price * Number(level!.discount)) / 10)
    price = atLeastOneCent(price)
    if (!order.offline) price += cents(order.express_price)
  }
  return mch_list.reduce((sum, share) => sum + cents(share.total_price) + cents(share.express_price), price)
}
