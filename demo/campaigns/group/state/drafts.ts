/*
 * Works out a group purchase, once to show it at checkout and once to make the order. Both ways
 * start in purchaseOf, which reads the request, checks stock and group, and prices the line in
 * cents. previewGroupOrder divides the amounts by 100 for the page; draftGroupOrder takes the
 * preview's amounts, checks the delivery and turns what it stores back into cents. Nothing here
 * opens or fills a group: takeSeat does that with the paid order.
 */
import { singlePrice } from '../../../../src/checkout/prices'
import type { GroupPreview } from '../../../../src/shell/api/records/groups'
import { cents } from '../../../../src/shell/texts/money'
import { listOf as rowsOf } from '../../../../src/shell/utils'
import { Refusal } from '../../../mall/answer'
import { listOf } from '../../../mall/json'
import type { State } from '../../../mall/state'
import { orderedLine, previewLine, wantedOf, type Wanted } from '../../../mall/state/basket'
import { place } from '../../../mall/state/blocks'
import { deliveryOf, isOutOfStockAt, parcelFee, pickupPoints } from '../../../mall/state/delivery'
import { here } from '../../../mall/state/merchants'
import type { OrderDraft } from '../../../mall/state/orders'
import { campaignPayTypes } from '../../../mall/state/payWays'
import { levelDiscount } from '../../../mall/state/prices'
import type { Buyer } from '../../../mall/state/singleOrder'
import { joinable } from './groups'
import { leftOf, offerOf, priceIn, sizeOf, wayOf, type Offer } from './offers'

/** How long an order for a group can be paid. */
const PAYABLE = 30 * 60_000

interface Purchase {
  offer: Offer
  wanted: Wanted
  type: 'GROUP_BUY' | 'GROUP_BUY_C' | 'ONLY_BUY'
  /** The group's size, and the order that leads it where there is a group already. */
  size: number
  oid: number
  /** Of the whole line, in cents; `level_price` is the member's. */
  price: number
  level_price: number
}

/** What a request asks for. Who joins gets the size of that group, whatever the request says. */
function purchaseOf(state: State, { member }: Buyer, goods_info: string): Purchase {
  // The request holds its entries without the brackets of a list, so they are added here; only the
  // first entry counts.
  const [info] = listOf(`[${goods_info}]`)
  if (!info) throw new Refusal('请选择要购买的商品')
  const offer = offerOf(state, info.goods_id)
  const wanted = wantedOf(state, member, { ...info, cart_id: undefined })
  // Stands before the branch below, so the group stock also limits what is bought alone.
  if (wanted.num > leftOf(state, offer)) throw new Refusal('拼团库存不足')
  if (info.type === 'ONLY_BUY') {
    if (!offer.is_only) throw new Refusal('该商品只能拼团购买')
    const price = wanted.combination.price * wanted.num
    // With both prices equal, a member's level takes nothing off, and the preview's `is_level` is
    // 0.
    return { offer, wanted, type: 'ONLY_BUY', size: 0, oid: 0, price, level_price: price }
  }
  // groupOf finds a group by any order seated in it, so `parent_id` needn't be the leader's; the
  // `oid` returned below is. joinable throws for a group that is full, has ended or already seats
  // the member.
  const group = Number(info.parent_id) ? joinable(state, info.parent_id, member) : undefined
  if (group && group.goods_id !== offer.goods_id) throw new Refusal('该团拼的是别的商品')
  const size = sizeOf(offer, group?.size ?? info.group_id)
  // The price of one piece. The level's discount is rounded per piece and then multiplied: 1995 at
  // 9 tenths is 1796, so two cost 3592, not the 3591 that rounding the whole line would give.
  const price = priceIn(size, wanted.combination)
  return {
    offer,
    wanted,
    type: group ? 'GROUP_BUY_C' : 'GROUP_BUY',
    size: size.id,
    oid: group?.oid ?? 0,
    price: price * wanted.num,
    level_price: Math.round((price * levelDiscount(member)) / 10) * wanted.num,
  }
}

/**
 * Only who opens a new group gets `colonel` off; it is 0 for joining and for buying alone. The
 * parcel fee is worked out from the member's price. `send_type` is the list of ways where there is
 * a choice, otherwise the single number 1 or 2.
 */
export function previewGroupOrder(state: State, buyer: Buyer, goods_info: string): GroupPreview {
  const { member, address } = buyer
  const { offer, wanted, price, level_price, ...chosen } = purchaseOf(state, buyer, goods_info)
  const { mch_id } = wanted.goods
  const shop_list = offer.ways.includes('shop') ? pickupPoints(state, mch_id, here) : []
  return {
    goods_info: {
      ...listOf(`[${goods_info}]`)[0],
      type: chosen.type,
      group_id: chosen.size,
      parent_id: chosen.oid,
    },
    list: [
      {
        ...previewLine(wanted, member),
        price: price / 100,
        is_level: Number(level_price < price),
        level_price: level_price / 100,
        original_price: price / 100,
      },
    ],
    level_price: level_price / 100,
    colonel: chosen.type === 'GROUP_BUY' ? offer.colonel / 100 : 0,
    express_price: parcelFee(deliveryOf(mch_id), level_price, address) / 100,
    address,
    name: address?.name ?? member.nickname,
    mobile: address?.mobile ?? member.mobile,
    shop: shop_list.find(({ is_default_shop }) => is_default_shop),
    shop_list,
    send_type: offer.ways.length > 1 ? offer.ways : wayOf(offer) === 2 ? 2 : 1,
    pay_type_list: campaignPayTypes,
  }
}

export interface SentGroupOrder {
  goods_info: string
  offline?: string
  address_name?: string
  address_mobile?: string
  shop_id?: string
  content?: string
}

export function draftGroupOrder(
  state: State,
  buyer: Buyer,
  sent: SentGroupOrder,
  store_id: number,
): OrderDraft {
  const { member, address } = buyer
  const { offer, wanted, size, oid, level_price, type } = purchaseOf(state, buyer, sent.goods_info)
  const preview = previewGroupOrder(state, buyer, sent.goods_info)
  // Only the text '2' means pickup; anything else, or nothing, means delivery.
  const offline = sent.offline === '2'
  const shop = rowsOf(preview.shop_list).find(({ id }) => id === Number(sent.shop_id))
  // These refusals also carry the assertions below: past them, a pickup has its shop, name and
  // mobile, and a delivery has its address. Areas without stock are checked only for goods of the
  // mall's own.
  if (!offer.ways.includes(offline ? 'shop' : 'express')) throw new Refusal('该商品不支持所选的配送方式')
  if (offline && !(shop && sent.address_name && sent.address_mobile)) throw new Refusal('请完善自提信息')
  if (!offline && !address) throw new Refusal('请选择收货地址')
  if (!offline && !wanted.goods.mch_id && isOutOfStockAt(address)) throw new Refusal('所选地区暂时无货')
  // Who opens a group has `oid` 0, so `oid || id` makes the order its own leader, which is how
  // takeSeat knows to open a group. Without an `oid`, takeSeat completes the order at once.
  const id = state.newId()
  const colonel = cents(preview.colonel)
  return {
    id,
    kind: 'PINTUAN',
    group: {
      status: 1,
      ends_at: state.now() + PAYABLE,
      size,
      oid: type === 'ONLY_BUY' ? undefined : oid || id,
    },
    member_id: member.id,
    store_id,
    mch_id: wanted.goods.mch_id,
    lines: [orderedLine(state, wanted, level_price)],
    goods_price: level_price,
    colonel,
    express_price: offline ? 0 : cents(preview.express_price),
    pay_price: singlePrice({
      total_price: preview.level_price,
      own: true,
      picker_coupon: { sub_price: preview.colonel },
      offline: Number(offline),
      express_price: preview.express_price,
      mch_list: [],
    }),
    delivery: offline ? 'shop' : 'express',
    name: offline ? sent.address_name! : address!.name,
    mobile: offline ? sent.address_mobile! : address!.mobile,
    address: offline ? '' : place(address!),
    shop_id: offline ? Number(shop!.id) : 0,
    content: sent.content ?? '',
  }
}
