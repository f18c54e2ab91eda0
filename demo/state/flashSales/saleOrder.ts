/*
 * Works out one goods of a running flash sale, for the checkout's preview and for the order. Both
 * ways pass through wantedIn, which refuses what the sale does not allow, and then previewOf,
 * which finds price, coupons, points and delivery. draftSale checks the buyer's choices against
 * such a fresh preview, so the sums come from the mall and not from the submission.
 */
import type { State } from '..'
import { singlePrice } from '../../../src/checkout/prices'
import type { MsPreview } from '../../../src/shell/api/miaosha'
import { cents } from '../../../src/shell/money'
import { Refusal } from '../../answer'
import { listOf } from '../../json'
import { orderedLine, pointsRule, previewLine, usableCoupons, wantedOf, type Wanted } from '../basket'
import { place } from '../blocks'
import { deliveryOf, parcelFee, pickupPoints } from '../delivery'
import { here } from '../merchants'
import type { OrderDraft } from '../orders'
import { campaignPayTypes } from '../payWays'
import type { Buyer, SingleForm } from '../singleOrder'
import { saleOf, salePrice } from './slots'

/** One goods at the price of the running sale, within what is left of it and the limit of an order. */
function wantedIn(state: State, { member }: Buyer, goods_info = ''): Wanted {
  // The brackets make a list of the one object. Without goods_info the text is `[]`, and info
  // falls back to {}.
  const [info = {}] = listOf(`[${goods_info}]`)
  const wanted = wantedOf(state, member, { goods_id: info.goods_id, attr: info.attr, num: info.num })
  const { running, left, buy_max } = saleOf(state, wanted.goods)
  if (!running) throw new Refusal('秒杀还没有开始，请稍后再来')
  if (!left) throw new Refusal('来晚了，已经抢光了')
  // A buy_max of 0 sets no limit. With a buy_max of 2, an order of 3 stops here; with no limit and
  // 2 left, it stops at the next check.
  if (buy_max && wanted.num > buy_max) throw new Refusal(`一单限购${buy_max}${wanted.goods.unit}`)
  if (wanted.num > left) throw new Refusal(`只剩${left}${wanted.goods.unit}了`)
  // The sale's price takes the place of the one from wantedOf, so preview and order both count
  // with it.
  return { ...wanted, price: salePrice(wanted.combination) }
}

const previewOf = (
  state: State,
  { member, address }: Buyer,
  wanted: Wanted,
  goods_info: string,
): MsPreview => {
  // The preview sends is_level as 0 and hands its value on as is_discount.
  const { is_level, ...line } = previewLine(wanted, member)
  const { mch_id } = wanted.goods
  const delivery = deliveryOf(mch_id)
  // In cents, for the points rule and the parcel's fee. The fee comes back in cents too, so 800
  // becomes an express_price of 8.
  const level_price = cents(line.level_price)
  // A mch_id other than 0 empties coupon_list, and draftSale then refuses any coupon sent for such
  // goods.
  return {
    list: [{ ...line, is_level: 0, is_discount: is_level, is_coupon: Number(!mch_id) }],
    goods_info: JSON.parse(goods_info) as object,
    total_price: line.price,
    level_price: line.level_price!,
    level: Math.max(0, Number(member.level)),
    coupon_list: mch_id ? [] : usableCoupons(state, member, [line]),
    integral: pointsRule(Number(member.integral), level_price),
    address,
    express_price: parcelFee(delivery, level_price) / 100,
    send_type: delivery.ways.filter((way) => way !== 'waimai'),
    shop_list: pickupPoints(state, mch_id, here),
    pay_type_list: campaignPayTypes,
  }
}
/**
 * wantedIn runs first, so a sale that is over is refused before a preview is built.
 */
export const previewSale = (state: State, buyer: Buyer, goods_info: string) =>
  previewOf(state, buyer, wantedIn(state, buyer, goods_info), goods_info)

/** The order that a submission asks for, at the mall's own price. */
export function draftSale(state: State, buyer: Buyer, sent: SingleForm, store_id: number): OrderDraft {
  const { member, address } = buyer
  const goods_info = sent.goods_info ?? ''
  const wanted = wantedIn(state, buyer, goods_info)
  const preview = previewOf(state, buyer, wanted, goods_info)
  const offline = Number(sent.offline)
  const ways = preview.send_type as string[]
  // The ways are looked up anew, as they may have changed since the buyer saw them.
  if (!ways.includes(offline ? 'shop' : 'express')) throw new Refusal('配送方式已变化，请重新结算')
  if (!offline && !address) throw new Refusal('请选择收货地址')
  const shop = preview.shop_list.find(({ id }) => id === Number(sent.shop_id))
  if (offline && !(shop && sent.address_name && sent.address_mobile)) throw new Refusal('请完善自提信息')
  const coupon = preview.coupon_list.find((each) => each.user_coupon_id === Number(sent.user_coupon_id))
  // A coupon that is gone is refused, not dropped: the buyer would otherwise pay more than the
  // screen said.
  if (sent.user_coupon_id && !coupon) throw new Refusal('优惠券已失效')

  const integral = sent.use_integral === '1' ? preview.integral! : { forehead: 0, forehead_integral: 0 }
  const total_price = preview.level_price
  const price = { total_price, own: true, picker_coupon: coupon, integral, offline, mch_list: [] }
  // A coupon takes off no more than the goods cost: one of 50 on goods of 30 gives a coupon_price
  // of 3000. The `!` on shop and address rest on the checks above.
  return {
    kind: 'MIAOSHA',
    member_id: member.id,
    store_id,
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
    ...(offline
      ? {
          delivery: 'shop',
          name: sent.address_name!,
          mobile: sent.address_mobile!,
          shop_id: Number(shop!.id),
        }
      : { delivery: 'express', name: address!.name, mobile: address!.mobile, address: place(address!) }),
  }
}
