/*
 * Prices the merchant blocks of an order request and turns a submission into order drafts.
 * `priceBlocks` looks the goods up in the mall's state and builds one block for each merchant. On
 * submission `draftBlocks` prices everything afresh, lets `choose` lay the buyer's choices over
 * each block, and compares the total with that of the block as posted. Blocks carry yuan, so
 * amounts pass through `cents` on their way into sums and drafts.
 */
import type { State } from '.'
import { getPrice, goodsPrice, type PricedBlock } from '../../../src/checkout/prices'
import type { MerchantBlock, SendType } from '../../../src/shell/api/records/checkout'
import type { Address, GeoPoint } from '../../../src/shell/api/records/common'
import { cents } from '../../../src/shell/texts/money'
import { isOn } from '../../../src/shell/utils'
import { Refusal } from '../answer'
import { listOf } from '../json'
import { formFor, orderedLine, pointsRule, previewLine, usableCoupons, wantedOf, type Wanted } from './basket'
import { deliveryOf, isOutOfStockAt, parcelFee, pickupPoints } from './delivery'
import { sellerOf } from './merchants'
import type { OrderDraft } from './orders'
import type { Member } from './people'

/** Who orders, from where, and where it goes. */
export interface Buyer {
  member: Member
  point: GeoPoint
  /**
   * May be absent while prices are only shown or when goods are collected; an order to be sent is
   * refused without it.
   */
  address?: Address
  /** Goods scanned in a shop: collected there, but for the big ones, which are sent. */
  inShop: boolean
}

/**
 * `wanted` and `block.goods_list` run in the same order, and `draftBlocks` pairs them by index.
 */
interface Priced {
  block: MerchantBlock
  wanted: Wanted[]
}

/**
 * A `mch_id` of 0 is the mall itself, which alone gets a minimum order, the out-of-stock check and
 * a form. `points` is what earlier blocks have left over.
 */
function priceBlock(
  state: State,
  { member, point, address, inShop }: Buyer,
  mch_id: number,
  wanted: Wanted[],
  points: number,
): Priced {
  const delivery = deliveryOf(mch_id)
  const offers = (way: SendType) => (delivery.ways.includes(way) ? 1 : 0)
  const goods_list = wanted.map((each) => previewLine(each, member))
  // Adds in cents, because sums of fractional yuan would drift.
  const sum = (of: 'price' | 'level_price') => goods_list.reduce((total, line) => total + cents(line[of]), 0)
  const level_price = sum('level_price')
  const shop_list = pickupPoints(state, mch_id, point)
  const byCourier =
    isOn(state.merchants.find(({ id }) => id === mch_id)?.is_waimai) &&
    delivery.ways.includes('waimai') &&
    level_price >= delivery.courierFrom
  // The limit is on a line's price in yuan, not a piece's: two pieces at 600 make 1200, and then
  // the whole block is sent.
  const collected =
    inShop && delivery.ways.includes('shop') && goods_list.every(({ price }) => Number(price) < 1000)
  const fee = parcelFee(delivery, level_price, address)
  return {
    wanted,
    block: {
      mch_id,
      name: sellerOf(state, mch_id),
      goods_list,
      total_price: sum('price') / 100,
      level_price: level_price / 100,
      express_price: fee / 100,
      send_type: collected ? 2 : mch_id ? undefined : delivery.ways,
      // A meal comes by courier, unless he doesn't come for so little.
      default_send_type: byCourier ? 'waimai' : delivery.first,
      express_delivery: offers('express'),
      self_delivery: offers('shop'),
      waimai_delivery: offers('waimai'),
      waimai_delivery_cost: address ? delivery.courierFee / 100 : 0,
      waimai_min_price: delivery.courierFrom / 100,
      extra_price: wanted.some(({ goods }) => goods.name.includes('蛋糕')) ? 5 : 0,
      shop_list,
      is_select_shop: delivery.choosesShop ? 1 : 0,
      coupon_list: usableCoupons(state, member, goods_list),
      integral: pointsRule(points, level_price),
      offer_rule: !mch_id && level_price < 1000 ? { is_allowed: 1, msg: '满10元起送' } : null,
      is_area: !mch_id && isOutOfStockAt(address) ? 1 : 0,
      form: mch_id ? null : formFor(wanted, state.now()),
    },
  }
}

/** Prices an order request merchant by merchant; points go to the first goods that can take them. */
export function priceBlocks(state: State, buyer: Buyer, mch_list: string): Priced[] {
  // The balance runs through the blocks in their order, so no point is offered twice. With 1500
  // points and goods for 50 yuan, the first block can take 10 yuan, which is 1000 points, and the
  // next one sees 500.
  let points = Number(buyer.member.integral)
  return listOf(mch_list).map(({ mch_id, goods_list }) => {
    const wanted = listOf(goods_list).map((line) => wantedOf(state, buyer.member, line))
    // A line must stand under the merchant that sells it, or it would get another's delivery and
    // coupons. Bargains are exempt. One stray line or an empty block refuses the whole request.
    const isElsewhere = ({ goods, bargain_order_id }: Wanted) =>
      !bargain_order_id && goods.mch_id !== Number(mch_id)
    if (!wanted.length || wanted.some(isElsewhere)) throw new Refusal('商品已下架')
    const priced = priceBlock(state, buyer, Number(mch_id), wanted, points)
    points -= Number(priced.block.integral!.forehead_integral)
    return priced
  })
}

/** The mall's own block with what the buyer chose in it, as far as that is on offer. */
function choose(
  state: State,
  { block }: Priced,
  sent: Record<string, unknown>,
  inShop: boolean,
): MerchantBlock {
  // Collecting wins if both flags are on, and neither means a parcel.
  const offline = isOn(sent.offline) ? 1 : 0
  const waimai = !offline && isOn(sent.waimai) ? 1 : 0
  const way = offline ? 'shop' : waimai ? 'waimai' : 'express'
  const ways = deliveryOf(Number(block.mch_id)).ways
  if (!inShop && !ways.includes(way)) throw new Refusal(`${block.name}不支持所选的配送方式`)
  // In a shop the buyer doesn't choose the way: `priceBlock` has settled it, and the request must
  // agree. If a line has reached 1000 yuan since the preview, a request to collect is refused.
  if (inShop && offline !== (block.send_type === 2 ? 1 : 0)) throw new Refusal('配送方式已变化，请重新结算')
  if (waimai && Number(block.level_price) < Number(block.waimai_min_price))
    throw new Refusal('未达到同城配送的起送金额')

  const picked = (sent.picker_coupon || {}) as { user_coupon_id?: unknown }
  // Only the coupon's id is taken from the request; its amount comes from the fresh block. A
  // coupon that no longer counts is refused, not quietly dropped, as the buyer expects the lower
  // price.
  const coupon = block.coupon_list!.find(
    ({ user_coupon_id }) => user_coupon_id === Number(picked.user_coupon_id),
  )
  if (picked.user_coupon_id && !coupon) throw new Refusal('优惠券已失效')
  const { id } = (sent.shop || {}) as { id?: unknown }
  // The mall's own points keep parcels of every merchant.
  const shop = [...block.shop_list!, ...state.shops].find((each) => each.id === Number(id))
  return {
    ...block,
    offline,
    waimai,
    express_price: (waimai && block.waimai_delivery_cost) || block.express_price,
    picker_coupon: coupon ?? false,
    shop,
    offline_name: String(sent.offline_name ?? ''),
    offline_mobile: String(sent.offline_mobile ?? ''),
    content: String(sent.content ?? ''),
    form: (sent.form ?? null) as MerchantBlock['form'],
  }
}

export const place = ({ province, city, district, detail }: Address) => province + city + district + detail

/** The orders that a submission of merchant blocks asks for, at the mall's own prices. */
export function draftBlocks(
  state: State,
  buyer: Buyer,
  sent: { mch_list: string; points: boolean; live_room: number; store_id: number },
): OrderDraft[] {
  const { address, member, inShop } = buyer
  const posted = listOf(sent.mch_list)
  // `priceBlocks` keeps the order of the request, so `posted[at]` is the same merchant's block. A
  // refusal for any block throws, and then no draft is returned for the others either.
  return priceBlocks(state, buyer, sent.mch_list).map((priced, at) => {
    const block = choose(state, priced, posted[at]!, inShop)
    // The same calculation runs over the mall's block and the posted one, so a difference comes
    // from their data. If goods went from 50 to 52 yuan after the preview, the totals differ and
    // the buyer has to look again.
    const priceOf = (each: object) => getPrice([each as PricedBlock], { points: sent.points, extra: !inShop })
    const total = priceOf(block)
    if (total.new_total_price !== priceOf(posted[at]!).new_total_price)
      throw new Refusal('价格已变化，请重新结算')
    if (total.offer_rule) throw new Refusal(total.offer_rule.msg)
    if (total.is_area) throw new Refusal('所选地区自营商品暂时无货')
    if (block.offline && !(block.shop && block.offline_name && block.offline_mobile))
      throw new Refusal('请完善自提信息')
    // The draft below reads `address` without checking it, so this has to come first.
    if (!block.offline && !address) throw new Refusal('请先添加收货地址')

    const points = sent.points ? block.integral! : { forehead_integral: 0, forehead: 0 }
    // The coupon's share is the goods' price without it less the price with it, so the draft
    // records what it really took off.
    const withoutCoupon = { ...block, picker_coupon: false as const }
    return {
      member_id: member.id,
      store_id: sent.store_id,
      mch_id: Number(block.mch_id),
      lines: priced.wanted.map((wanted, line) =>
        orderedLine(state, wanted, cents(block.goods_list[line]!.level_price)),
      ),
      goods_price: cents(block.level_price),
      coupon_price: goodsPrice(withoutCoupon, false) - goodsPrice(block, false),
      points_price: cents(points.forehead),
      express_price: block.offline ? 0 : cents(block.express_price),
      extra_price: inShop ? 0 : cents(block.extra_price),
      pay_price: total.new_total_price,
      user_coupon_id: (block.picker_coupon && Number(block.picker_coupon.user_coupon_id)) || 0,
      points: Number(points.forehead_integral),
      delivery: block.offline ? 'shop' : block.waimai ? 'waimai' : 'express',
      name: block.offline ? block.offline_name! : address!.name,
      mobile: block.offline ? block.offline_mobile! : address!.mobile,
      address: block.offline ? '' : place(address!),
      shop_id: block.offline ? Number(block.shop!.id) : 0,
      content: block.content!,
      form: block.form ?? null,
      live_room: sent.live_room,
    }
  })
}
