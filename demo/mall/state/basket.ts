import type { State } from '.'
import type { Numeric } from '../../../src/shell/api/entry'
import type { CustomForm, PointsRule, PreviewLine, UserCoupon } from '../../../src/shell/api/records/checkout'
import { cents } from '../../../src/shell/texts/money'
import { listOf } from '../../../src/shell/utils'
import { bargainedGoods } from '../../campaigns/state/bargains'
import { Refusal } from '../answer'
import { attrIds, chosenGoods } from './cart'
import { ownedStatus, ownedView } from './coupons'
import { goodsOnSale, type Combination, type Goods } from './goods'
import type { OrderedGoods } from './orders'
import type { Member } from './people'
import { levelDiscount, unitPrice } from './prices'

/** What somebody wants to order: looked up in the mall's own data, whatever the request said of it. */
export interface Wanted {
  goods: Goods
  combination: Combination
  num: number
  cart_id?: number
  /** What a piece costs in a campaign, in cents. */
  price?: number
  /** The bargain that made this price. */
  bargain_order_id?: number
}

/** A line of an order request: a line of the member's carts, or a goods with its values and quantity. */
export function wantedOf(state: State, member: Member, sent: Record<string, unknown>): Wanted {
  if (sent.bargain_order_id) return bargainedGoods(state, member, Number(sent.bargain_order_id))
  if (sent.cart_id) {
    const cart_id = Number(sent.cart_id)
    const line = [...state.cart, ...state.offlineCart].find(
      (each) => each.id === cart_id && each.member_id === member.id,
    )
    // A price that was shown is only charged for what it was shown for.
    if (!line || (sent.num && Number(sent.num) !== line.num)) throw new Refusal('购物车已变化，请重新结算')
    return {
      ...chosenGoods(goodsOnSale(state), line.goods_id, line.attr_ids, line.num),
      num: line.num,
      cart_id,
    }
  }
  const num = Number(sent.num ?? 1)
  return { ...chosenGoods(goodsOnSale(state), Number(sent.goods_id), attrIds(sent.attr), num), num }
}

const priceOf = ({ goods, combination, num, price = unitPrice(goods, combination, num) }: Wanted) =>
  price * num

/** Members pay less for the mall's own goods. */
const memberPriceOf = (wanted: Wanted, member: Member) =>
  wanted.goods.mch_id || wanted.bargain_order_id
    ? priceOf(wanted)
    : Math.round((priceOf(wanted) * levelDiscount(member)) / 10)

export const attrsOf = ({ goods, combination }: Wanted) =>
  goods.groups.map((group) => {
    const value = group.values.find(({ id }) => combination.attr_ids.includes(id))!
    return {
      attr_group_id: group.id,
      attr_group_name: group.name,
      attr_id: value.id,
      attr_name: value.name,
    }
  })

/** The values to show; goods without specifications have none. */
const shownAttrs = (wanted: Wanted) => attrsOf(wanted).filter(({ attr_id }) => attr_id !== 1)

/** Goods that everybody wants earn points, and those whose sellers say so. */
const givesOf = (wanted: Wanted) =>
  wanted.goods.points * wanted.num + (wanted.goods.is_hot ? Math.floor(priceOf(wanted) / 1000) : 0)

/** As a preview shows it. `cart_id`, `bargain_order_id` and `attr` let the preview itself be ordered. */
export function previewLine(
  wanted: Wanted,
  member: Member,
): PreviewLine & Pick<Wanted, 'cart_id' | 'bargain_order_id'> & { attr: object } {
  const { goods, combination, num, cart_id, bargain_order_id } = wanted
  const price = priceOf(wanted)
  const level_price = memberPriceOf(wanted, member)
  return {
    goods_id: goods.id,
    goods_name: goods.name,
    goods_pic: combination.pic ?? goods.pics[0]!,
    attr_list: shownAttrs(wanted),
    attr: attrsOf(wanted),
    cart_id,
    bargain_order_id,
    num,
    price: price / 100,
    is_level: level_price < price ? 1 : 0,
    level_price: level_price / 100,
    original_price: price / 100,
    cat_id: [goods.cat_id],
    give: givesOf(wanted),
  }
}

/** As the order keeps it. */
export const orderedLine = (state: State, wanted: Wanted, price: number): OrderedGoods => ({
  id: state.newId(),
  goods_id: wanted.goods.id,
  attr_ids: wanted.combination.attr_ids,
  name: wanted.goods.name,
  pic: wanted.combination.pic ?? wanted.goods.pics[0]!,
  attr_list: shownAttrs(wanted),
  num: wanted.num,
  price,
  original_price: priceOf(wanted),
  give: givesOf(wanted),
  cart_id: wanted.cart_id,
  bargain_order_id: wanted.bargain_order_id,
})

/** The member's coupons that count for these goods, with their amounts in yuan, the best first. */
export function usableCoupons(state: State, member: Member, lines: PreviewLine[]): UserCoupon[] {
  const sellerId = (goods_id: Numeric) => state.goods.find(({ id }) => id === Number(goods_id))?.mch_id
  const coupons = state.ownedCoupons.flatMap((owned) => {
    const coupon = state.coupons.find(({ id }) => id === owned.coupon_id)
    if (!coupon || owned.member_id !== member.id || ownedStatus(owned, state.now())) return []
    const counted = lines.filter(
      ({ goods_id, cat_id }) =>
        (!coupon.mch_id || coupon.mch_id === sellerId(goods_id)) &&
        (!coupon.goods_ids.length || coupon.goods_ids.includes(Number(goods_id))) &&
        (!coupon.cat_ids.length || listOf(cat_id).some((id) => coupon.cat_ids.includes(Number(id)))),
    )
    const worth = counted.reduce((sum, { price }) => sum + cents(price), 0)
    if (!counted.length || worth < coupon.min_price) return []
    return ownedView(owned, coupon, state.now())
  })
  return coupons.toSorted((a, b) => Number(b.sub_price) - Number(a.sub_price))
}

/** 100 points are worth 1 yuan, and take off whole yuan up to a fifth of the goods. */
export function pointsRule(points: number, amount: number): PointsRule {
  const forehead = Math.min(Math.floor(points / 100), Math.floor(amount / 500))
  return {
    forehead_integral: forehead * 100,
    forehead,
    integration: '100积分可抵扣1元，每笔订单最多抵扣商品金额的20%。',
  }
}

const today = (now: number) => {
  const date = new Date(now)
  return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`
}

/** Cakes are made to order; everything else needs no form. */
export const formFor = (wanted: Wanted[], now: number): CustomForm =>
  wanted.some(({ goods }) => goods.name.includes('蛋糕'))
    ? {
        is_form: 1,
        name: '蛋糕定制',
        list: [
          { type: 'text', name: '祝福语', required: 1, tip: '最多12个字', default: '' },
          { type: 'textarea', name: '装饰要求', required: 0, tip: '颜色、图案等', default: '' },
          { type: 'date', name: '取用日期', required: 1, default: today(now + 86_400_000) },
          { type: 'time', name: '取用时间', required: 0, default: '' },
          {
            type: 'radio',
            name: '蜡烛',
            required: 1,
            default_list: ['数字蜡烛', '细长蜡烛', '不需要'].map((name) => ({ name, is_selected: 0 })),
          },
          {
            type: 'checkbox',
            name: '配件',
            required: 0,
            default_list: ['餐具', '生日帽', '贺卡'].map((name, at) => ({ name, is_selected: at ? 0 : 1 })),
          },
          { type: 'uploadImg', name: '参考图', required: 0, tip: '可上传一张样图', default: '' },
        ],
      }
    : { is_form: 0 }
