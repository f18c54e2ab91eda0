/*
 * Prices one goods of a campaign and turns its submission into an order. `previewSaleOrder` makes
 * what the checkout shows, and `draftSaleOrder` runs it again on the submitted form, so that
 * coupon, points and fee come from the present state and not from the buyer. The preview speaks in
 * yuan, while the draft's goods, coupon, points and parcel amounts are in cents.
 */
import type { State } from '.'
import { singlePrice } from '../../../src/checkout/prices'
import type { PickupPoint, SalePreview, SendType } from '../../../src/shell/api/records/checkout'
import type { Address } from '../../../src/shell/api/records/common'
import { cents } from '../../../src/shell/texts/money'
import { listOf } from '../../../src/shell/utils'
import { Refusal } from '../answer'
import { orderedLine, pointsRule, previewLine, usableCoupons, type Wanted } from './basket'
import { place } from './blocks'
import { deliveryOf, parcelFee, pickupPoints } from './delivery'
import { here } from './merchants'
import type { OrderDraft } from './orders'
import { campaignPayTypes } from './payWays'
import type { Buyer, SingleForm } from './singleOrder'

/** One goods of a campaign, which has made its price and says how it gets to the buyer. */
export interface Sale {
  wanted: Wanted
  ways: SendType[]
}

export function previewSaleOrder(
  state: State,
  { member, address }: Buyer,
  { wanted, ways }: Sale,
  goods_info: string,
): SalePreview {
  // `is_level` is taken out of the line, because it goes into `goods_list` under the name
  // `is_discount`.
  const { is_level, ...line } = previewLine(wanted, member)
  const { mch_id } = wanted.goods
  // Points and the parcel's fee are reckoned from this amount in cents; the fee is divided by 100
  // again for the preview.
  const level_price = cents(line.level_price)
  return {
    list: [{ ...line, is_coupon: Number(!mch_id) }],
    goods_list: [{ ...line, is_discount: is_level }],
    goods_info: JSON.parse(goods_info) as object,
    total_price: line.price,
    level_price: line.level_price!,
    level: Math.max(0, Number(member.level)),
    coupon_list: mch_id ? [] : usableCoupons(state, member, [line]),
    integral: pointsRule(Number(member.integral), level_price),
    address,
    express_price: parcelFee(deliveryOf(mch_id), level_price, address) / 100,
    send_type: ways,
    shop_list: pickupPoints(state, mch_id, here),
    pay_type_list: campaignPayTypes,
  }
}

/** Who gets the goods: at the pick-up shop, where one is given, or at their address. */
export const recipient = (
  { address_name, address_mobile }: Pick<SingleForm, 'address_name' | 'address_mobile'>,
  address?: Address,
  shop?: Pick<PickupPoint, 'id'>,
) =>
  shop
    ? { delivery: 'shop' as const, name: address_name!, mobile: address_mobile!, shop_id: Number(shop.id) }
    : { delivery: 'express' as const, name: address!.name, mobile: address!.mobile, address: place(address!) }

/** The order that a submission asks for, at the mall's own price. */
export function draftSaleOrder(state: State, buyer: Buyer, sale: Sale, sent: SingleForm) {
  const { member, address } = buyer
  const { wanted, ways } = sale
  const preview = previewSaleOrder(state, buyer, sale, sent.goods_info!)
  // A form without `offline` gives NaN, which counts as a parcel in the tests below.
  const offline = Number(sent.offline)
  if (!ways.includes(offline ? 'shop' : 'express')) throw new Refusal('配送方式已变化，请重新结算')
  if (!offline && !address) throw new Refusal('请选择收货地址')
  // Looked up among the shops just previewed, so an unknown id, or none, finds nothing and a
  // pick-up is refused.
  const shop = listOf(preview.shop_list).find(({ id }) => id === Number(sent.shop_id))
  if (offline && !(shop && sent.address_name && sent.address_mobile)) throw new Refusal('请完善自提信息')
  const coupon = listOf(preview.coupon_list).find(
    (each) => each.user_coupon_id === Number(sent.user_coupon_id),
  )
  // A chosen coupon that is no longer usable stops the order, as the buyer would otherwise pay
  // more than was shown. Goods of a merchant have an empty coupon list, so any coupon sent with
  // them ends here.
  if (sent.user_coupon_id && !coupon) throw new Refusal('优惠券已失效')

  const integral = sent.use_integral === '1' ? preview.integral! : { forehead: 0, forehead_integral: 0 }
  const total_price = preview.level_price
  const price = { total_price, own: true, picker_coupon: coupon, integral, offline, mch_list: [] }
  // The coupon counts for no more than the goods cost: 20 yuan off goods of 15 is recorded as
  // 1500. `recipient` may read the address without a check, since a parcel without one was refused
  // above.
  return {
    member_id: member.id,
    mch_id: wanted.goods.mch_id,
    lines: [orderedLine(state, wanted, cents(total_price))],
    goods_price: cents(total_price),
    coupon_price: Math.min(cents(coupon?.sub_price), cents(total_price)),
    points_price: cents(integral.forehead),
    express_price: offline ? 0 : cents(preview.express_price),
    pay_price: singlePrice({ ...price, express_price: preview.express_price }),
    user_coupon_id: Number(coupon?.user_coupon_id ?? 0),
    points: Number(integral.forehead_integral),
    content: sent.content ?? '',
    ...recipient(sent, address, offline ? shop : undefined),
  } satisfies Partial<OrderDraft>
}
