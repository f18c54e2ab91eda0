/*
 * Previews an order that is priced as a whole, and splits its submission into one order for its
 * own goods and one for each merchant in it. `wantedIn` reads the goods from the request's JSON
 * texts, `previewSingle` prices them, and `draftSingle` calls both again on the submitted form, so
 * the amounts are the mall's and not the buyer's. Inside, sums are in cents; the preview's amounts
 * are in yuan. Whatever no longer holds, such as a coupon or the way of delivery, ends in a
 * `Refusal`.
 */
import type { State } from '.'
import { singlePrice } from '../../../src/checkout/prices'
import type { SinglePreview } from '../../../src/shell/api/records/checkout'
import type { Address } from '../../../src/shell/api/records/common'
import { cents } from '../../../src/shell/texts/money'
import { listOf as rowsOf } from '../../../src/shell/utils'
import { cardsWith } from '../../account/money/state/cards'
import { Refusal } from '../answer'
import { idsOf, listOf } from '../json'
import { formFor, orderedLine, pointsRule, previewLine, usableCoupons, wantedOf, type Wanted } from './basket'
import { place } from './blocks'
import { deliveryOf, isOutOfStockAt, parcelFee, pickupPoints } from './delivery'
import { here } from './merchants'
import type { OrderDraft } from './orders'
import { payTypesFor } from './payWays'
import type { Member } from './people'
import { levelDiscount } from './prices'
import type { Prize } from './prizes'

/** What can be asked for with an order that is priced as a whole; all of it travels as JSON text. */
interface SingleRequest {
  goods_info?: string
  cart_list?: string
  cart_id_list?: string
  mch_list?: string
}

export interface Buyer {
  member: Member
  address?: Address
}

/**
 * Wrapping the text in brackets lets one record be read as a list. Without text the list is empty
 * and the result undefined, so callers have to allow for that.
 */
const recordOf = (text = '') => listOf(`[${text}]`)[0]

/** The goods of the order itself, and those of merchants from the member's cart. */
function wantedIn(state: State, member: Member, request: SingleRequest) {
  const cartLine = (cart_id: number) => wantedOf(state, member, { cart_id })
  const info = recordOf(request.goods_info)
  const fromCart = idsOf(request.cart_id_list).map(cartLine)
  const blocks = listOf(request.mch_list)
  // Lines can come from the cart list, from the blocks' goods lists and from `goods_info`. They
  // all count as the order's own, even if a merchant sells them, which is why the seller is later
  // read from `own[0]`.
  const lines = [...listOf(request.cart_list), ...blocks.flatMap(({ goods_list }) => listOf(goods_list))]
  if (info?.goods_id) lines.push(info)
  const own = lines.map((line) => wantedOf(state, member, line))
  const shares = blocks
    .filter(({ cart_id_list }) => cart_id_list)
    .map(({ id, cart_id_list, content }) => ({
      mch_id: Number(id),
      content: String(content ?? ''),
      wanted: idsOf(cart_id_list).map(cartLine),
    }))
  // Cart goods of the mall join the order's own. Those of a merchant join that merchant's share,
  // or open a new one, so that each `mch_id` isn't split over two orders by this step.
  for (const wanted of fromCart) {
    const { mch_id } = wanted.goods
    const share = shares.find((each) => each.mch_id === mch_id)
    if (!mch_id) own.push(wanted)
    else if (share) share.wanted.push(wanted)
    else shares.push({ mch_id, content: '', wanted: [wanted] })
  }
  if (!own.length && !shares.length) throw new Refusal('请选择要购买的商品')
  return { own, shares }
}

/**
 * Adds up in cents to keep fractions of a yuan from drifting: 19.9 and 5 make 2490.
 */
const amountOf = (lines: { price: unknown }[]) => lines.reduce((sum, { price }) => sum + cents(price), 0)

/** 0 sent as a parcel, 2 collected: cards are used in the shop, and cakes don't travel. */
function sendType(own: Wanted[]) {
  const { ways } = deliveryOf(own[0]?.goods.mch_id ?? 0)
  if (!ways.length) throw new Refusal('该商家暂无可用的配送方式')
  // One such goods makes the whole order a pick-up.
  const stays = own.some(({ goods }) => goods.verify_card_id || goods.name.includes('蛋糕'))
  return stays || !ways.includes('express') ? 2 : 0
}

export function previewSingle(
  state: State,
  { member, address }: Buyer,
  request: SingleRequest,
  step?: Prize,
): SinglePreview {
  const { own, shares } = wantedIn(state, member, request)
  // The member's discount is on the whole order here, not in the lines.
  const lineOf = (wanted: Wanted) => ({ ...previewLine(wanted, member), is_level: 0 })
  const list = own.map(lineOf)
  const mch_id = own[0]?.goods.mch_id ?? 0
  // The sum before the member's discount. The parcel's fee, the points and the minimum are all
  // measured by it.
  const total = amountOf(list)
  const discount = levelDiscount(member)
  const send_type = sendType(own)
  const shop_list = pickupPoints(state, mch_id, here)
  // A `step` prize shows its coins as the total instead of money. The minimum is for the mall's
  // own goods only: 999 cents brings the rule up, 1000 doesn't. A discount of 10 means none, so
  // `level` is null then.
  return {
    address,
    total_price: step ? step.coins : total / 100,
    list,
    express_price: own.length ? parcelFee(deliveryOf(mch_id), total, address) / 100 : 0,
    send_type,
    shop_list,
    is_shop: shop_list.find(({ is_default_shop }) => is_default_shop),
    pay_type_list: payTypesFor([...own, ...shares.flatMap(({ wanted }) => wanted)].map(({ goods }) => goods)),
    coupon_list: usableCoupons(state, member, list),
    integral: pointsRule(Number(member.integral), total),
    level: discount < 10 ? { discount } : null,
    goods_card_list: cardsWith(own.map(({ goods }) => goods)),
    mch_list: shares.map((share) => {
      const lines = share.wanted.map(lineOf)
      return {
        id: share.mch_id,
        name: state.merchants.find(({ id }) => id === share.mch_id)!.name,
        list: lines,
        total_price: amountOf(lines) / 100,
        express_price: parcelFee(deliveryOf(share.mch_id), amountOf(lines), address) / 100,
        cart_id_list: share.wanted.map(({ cart_id }) => cart_id!),
      }
    }),
    offer_rule: !mch_id && own.length && total < 1000 ? { is_allowed: 1, msg: '满10元起送' } : null,
    is_area: !mch_id && isOutOfStockAt(address) ? 1 : 0,
    form: formFor(own, state.now()),
    goods_info: recordOf(request.goods_info),
    cart_id_list: own.flatMap(({ cart_id }) => cart_id ?? []),
    cart_list: listOf(request.cart_list),
  }
}

export interface SingleForm extends SingleRequest {
  offline?: string
  address_name?: string
  address_mobile?: string
  shop_id?: string
  user_coupon_id?: string
  use_integral?: string
  content?: string
  form?: string
}

/** The orders that a submission asks for: one for its own goods, one for each merchant. A prize costs its fee. */
export function draftSingle(
  state: State,
  buyer: Buyer,
  sent: SingleForm,
  store_id: number,
  prize?: Prize,
): OrderDraft[] {
  const { member, address } = buyer
  const { own, shares } = wantedIn(state, member, sent)
  // Reads the same form as the line above, so `preview.list` and `preview.mch_list` run in the
  // same order as `own` and `shares`. The lookups by index below depend on it.
  const preview = previewSingle(state, buyer, sent)
  const offline = preview.send_type === 2 ? 1 : 0
  // A form without `offline` becomes NaN, equals neither 0 nor 1, and is refused.
  if (offline !== Number(sent.offline)) throw new Refusal('配送方式已变化，请重新结算')
  // Merchants' goods go by parcel here, so they need an address even when the order's own goods
  // are collected.
  if (!address && (!offline || shares.length)) throw new Refusal('请选择收货地址')
  if (!offline) {
    if (preview.is_area) throw new Refusal('所选地区暂时无货')
    // A prize is exempt from the minimum.
    if (preview.offer_rule && !prize) throw new Refusal(preview.offer_rule.msg)
  }
  const shop = rowsOf(preview.shop_list).find(({ id }) => id === Number(sent.shop_id))
  if (offline && !(shop && sent.address_name && sent.address_mobile)) throw new Refusal('请完善自提信息')
  const coupon = rowsOf(preview.coupon_list).find(
    ({ user_coupon_id }) => user_coupon_id === Number(sent.user_coupon_id),
  )
  if (sent.user_coupon_id && !coupon) throw new Refusal('优惠券已失效')

  // Points are used for the text '1' alone, and never on a prize, which has no price to lower.
  const integral =
    sent.use_integral === '1' && !prize ? preview.integral! : { forehead: 0, forehead_integral: 0 }
  const level = prize ? null : preview.level
  const total = prize ? 0 : cents(preview.total_price)
  const fee = offline ? 0 : cents(preview.express_price)
  const common = {
    member_id: member.id,
    store_id,
    delivery: 'express' as const,
    name: address?.name ?? '',
    mobile: address?.mobile ?? '',
    address: address ? place(address) : '',
  }
  // For a prize the lines and the total are 0 and only the fee is paid. The coupon is capped at
  // the goods' total. The pick-up fields come last to replace the address from `common`; for a
  // parcel, spreading 0 adds nothing.
  const ownOrder: OrderDraft = {
    ...common,
    mch_id: own[0]?.goods.mch_id ?? 0,
    lines: own.map((wanted, at) => orderedLine(state, wanted, prize ? 0 : cents(preview.list[at]!.price))),
    goods_price: total,
    coupon_price: Math.min(cents(coupon?.sub_price), total),
    points_price: cents(integral.forehead),
    discount: Number(level?.discount ?? 10),
    express_price: fee,
    pay_price: prize
      ? fee
      : singlePrice({ ...preview, own: true, picker_coupon: coupon, integral, level, offline, mch_list: [] }),
    user_coupon_id: Number(coupon?.user_coupon_id ?? 0),
    points: Number(integral.forehead_integral),
    content: sent.content ?? '',
    form: (recordOf(sent.form) as unknown as OrderDraft['form']) ?? null,
    ...(offline && {
      delivery: 'shop',
      name: sent.address_name!,
      mobile: sent.address_mobile!,
      address: '',
      shop_id: shop!.id as number,
    }),
  }
  // Coupon, points and member's discount don't reach these orders: goods of 5000 and a fee of 600
  // make 5600. The buyer's general note is used only if the merchant got none and there is no
  // order of its own to carry it.
  const merchantOrders = shares.map(({ mch_id, wanted, content }, at): OrderDraft => {
    const share = preview.mch_list[at]!
    const goods_price = cents(share.total_price)
    const express_price = cents(share.express_price)
    return {
      ...common,
      mch_id,
      lines: wanted.map((each, line) => orderedLine(state, each, cents(share.list![line]!.price))),
      goods_price,
      express_price,
      pay_price: goods_price + express_price,
      content: content || (own.length ? '' : (sent.content ?? '')),
    }
  })
  // Without goods of its own, the order built above has no lines and is dropped.
  return own.length ? [ownOrder, ...merchantOrders] : merchantOrders
}
