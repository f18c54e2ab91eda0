/*
 * Answers requests about single goods: the detail, the price of a chosen combination,
 * recommendations, the poster and favorites. The handlers find the goods through goodsOf, except
 * when a favorite is removed, and then build the reply with helpers that other handlers share.
 * Prices stay in cents through the calculations and pass through yuan at the end. Replies for a
 * visitor also depend on the level, the cart and the favorites in the mall's state.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { AttrCombination } from '../../../src/shell/api/records/common'
import type { AttrInfo, GoodsDetail, GoodsSummary, QuantityTier } from '../../../src/shell/api/records/goods'
import { yuan } from '../../../src/shell/texts/money'
import { saleOf, salePrice } from '../../campaigns/state/slots'
import { shareOf } from '../../distribution/state/earnings'
import { Refusal, type Call, type Handlers } from '../answer'
import { goodsPoster } from '../poster'
import { combinationOf, goodsOnSale, stockOf, type Combination, type Goods } from '../state/goods'
import { levelDiscount, unitPrice } from '../state/prices'

/** What the members with the best price pay. */
const memberPrice = (cents: number) => Math.round((cents * levelDiscount({ level: 2 })) / 10)

/**
 * Takes the id as text or number and searches only goods on sale, so an unknown id and goods taken
 * off sale end in the same refusal. Callers can rely on getting goods back.
 */
export function goodsOf({ mall }: Call, wanted: string | number) {
  const goods = goodsOnSale(mall.state).find(({ id }) => id === Number(wanted))
  if (!goods) throw new Refusal('商品已下架')
  return goods
}

export const groupsOf = ({ groups }: Goods) =>
  groups.map(({ id, name, values }) => ({
    attr_group_id: id,
    attr_group_name: name,
    attr_list: values.map((value) => ({ attr_id: value.id, attr_name: value.name })),
  }))

/** The combination table, with the stock and the price that each row shall have. */
export function tableOf(
  { groups, combinations }: Goods,
  price: (row: Combination) => number,
): AttrCombination[] {
  // The values of the groups are put in one list because a row has only ids. Each id in a row must
  // belong to a value of these goods, or reading the name throws.
  const values = groups.flatMap((group) => group.values)
  return combinations.map((row) => ({
    attr_list: row.attr_ids.map((id) => ({
      attr_id: id,
      attr_name: values.find((value) => value.id === id)!.name,
    })),
    num: row.num,
    price: yuan(price(row)),
    no: row.no,
    pic: row.pic ?? '',
  }))
}

/**
 * Each tier carries a whole combination table, priced for its quantity and encoded as JSON like
 * attr in detailOf. Goods without tiers give an empty list.
 */
export const tiersOf = (goods: Goods): QuantityTier[] =>
  goods.tiers.map(({ num }) => ({
    goods_id: goods.id,
    full_minus_num: num,
    attr: JSON.stringify(tableOf(goods, (row) => unitPrice(goods, row, num))),
  }))

/** What there is to know about the quantity, as a note beside it. */
function tipsOf({ price, tiers, unit, one_buy_limit }: Goods) {
  // The saving is the difference from the base price of the goods, not from that of a combination:
  // a price of 1000 and a tier price of 900 cents give 减￥1.
  const notes = tiers.map((tier) => `满${tier.num}${unit}每${unit}减￥${(price - tier.price) / 100}`)
  if (one_buy_limit) notes.push(`每单限购${one_buy_limit}${unit}`)
  return notes.join('，')
}

/**
 * Returns null when no merchant has this id. The count and the sales cover only what the merchant
 * has on sale now, so taking goods off sale lowers both figures.
 */
export function merchantOf({ mall: { state } }: Call, { mch_id }: Pick<Goods, 'mch_id'>): GoodsDetail['mch'] {
  const merchant = state.merchants.find(({ id }) => id === mch_id)
  if (!merchant) return null
  const goods = goodsOnSale(state).filter((each) => each.mch_id === mch_id)
  const { id, name, logo, service_tel, address, is_kefu } = merchant
  const sale_num = goods.reduce((sum, { sales }) => sum + sales, 0)
  return { id, name, logo, service_tel, address, is_kefu, goods_num: goods.length, sale_num }
}

export function detailOf(goods: Goods, call: Call): GoodsDetail {
  // Prices of the combinations in cents. There must be at least one, because Math.min and Math.max
  // of nothing are infinite.
  const prices = goods.combinations.map(({ price }) => price)
  const { favorites } = call.mall.state
  return {
    id: goods.id,
    name: goods.name,
    price: yuan(goods.price),
    num: stockOf(goods),
    original_price: yuan(goods.original_price),
    min_price: yuan(Math.min(...prices)),
    max_price: yuan(Math.max(...prices)),
    min_member_price: yuan(memberPrice(Math.min(...prices))),
    is_member_price: false,
    is_level: true,
    is_negotiable: Number(goods.is_negotiable),
    negotiable_content: goods.is_negotiable ? '价格面议' : '',
    cat_id: goods.cat_id,
    unit: goods.unit,
    sales: goods.sales,
    use_attr: useAttr(goods),
    attr_group_list: groupsOf(goods),
    attr: JSON.stringify(tableOf(goods, ({ price }) => price)),
    pic_list: goods.pics.map((pic_url) => ({ pic_url })),
    video_url: goods.video_url,
    detail: goods.detail,
    service_list: goods.services,
    is_favorite: Number(
      favorites.some(({ member_id, goods_id }) => member_id === call.visitor?.id && goods_id === goods.id),
    ),
    mch: merchantOf(call, goods),
    max_share_price: goods.mch_id ? 0 : yuan(shareOf(Math.max(...prices))),
    is_share: !goods.mch_id,
    verify_card_id: goods.verify_card_id,
    one_buy_limit: goods.one_buy_limit,
    full_minus: tiersOf(goods),
    batch_price_tips: tipsOf(goods),
  }
}

/**
 * The quantity sets the unit price first, then the level discount applies, counted in tenths: 1999
 * cents at discount 9 is 1799.1 and rounds to 1799. A discount of 10 is the full price, so
 * is_member_price holds only below it. single_price leaves out both reductions.
 */
function attrInfo(goods: Goods, combination: Combination, num: number, { visitor }: Call): AttrInfo {
  const discount = levelDiscount(visitor)
  return {
    price: yuan(Math.round((unitPrice(goods, combination, num) * discount) / 10)),
    num: combination.num,
    pic: combination.pic ?? goods.pics[0]!,
    is_member_price: discount < 10,
    single_price: yuan(combination.price),
    batch_price_tips: tipsOf(goods),
  }
}

/** The same in a flash sale, whose prices don't depend on the quantity. */
function saleAttrInfo(goods: Goods, combination: Combination, { mall: { state }, visitor }: Call) {
  // What is left in the sale caps miaosha_num: with 8 of a combination in stock and 5 left in the
  // sale, 5 are offered.
  const { left } = saleOf(state, goods)
  // For goods of a merchant the discount is fixed at 10, the full price, whatever the level of the
  // visitor.
  const discount = goods.mch_id ? 10 : levelDiscount(visitor)
  const miaosha = {
    price: yuan(Math.round((salePrice(combination) * discount) / 10)),
    miaosha_num: Math.min(combination.num, left),
    pic: combination.pic ?? goods.pics[0]!,
    is_member_price: discount < 10,
  }
  // The empty tips replace those of attrInfo when goods_attr_info spreads this result over it.
  return { batch_price_tips: '', miaosha }
}

/** 1 for goods with specifications. */
export const useAttr = ({ groups }: Goods) => Number(groups[0]!.id !== 1)

/** A goods as lists show it. */
export function summaryOf(goods: Goods, { mall, visitor }: Call): GoodsSummary {
  // One visitor can have several cart lines of the same goods, so c_num adds up their quantities.
  // Without a visitor no line matches and it is 0.
  const lines = mall.state.cart.filter(
    ({ goods_id, member_id }) => goods_id === goods.id && member_id === visitor?.id,
  )
  return {
    id: goods.id,
    name: goods.name,
    pic_url: goods.pics[0]!,
    price: yuan(goods.price),
    sales: goods.sales,
    is_negotiable: Number(goods.is_negotiable),
    use_attr: useAttr(goods),
    c_num: lines.reduce((sum, { num }) => sum + num, 0),
  }
}

export const goods: Handlers<typeof ApiTable> = {
  default: {
    goods_detail: ({ id }, call) => detailOf(goodsOf(call, id), call),
    goods_attr_info({ goods_id, attr_list, number, type }, call) {
      const goods = goodsOf(call, goods_id)
      // attr_list arrives as JSON text with the ids of the chosen values, such as [3,7].
      const combination = combinationOf(goods, JSON.parse(attr_list) as number[])
      if (!combination) throw new Refusal('没有这种规格')
      // Without a number the price is that for one piece.
      const info = attrInfo(goods, combination, Number(number ?? 1), call)
      // For a flash sale the ordinary fields stay and miaosha is added beside them. The order of
      // the spreads matters, as the later one clears the tips.
      return type === 'ms' ? { ...info, ...saleAttrInfo(goods, combination, call) } : info
    },
    /** Neighbours in the category first, then what sells well. */
    goods_recommend({ goods_id }, call) {
      const shown = goodsOf(call, goods_id)
      const others = goodsOnSale(call.mall.state).filter(({ id }) => id !== shown.id)
      const near = others.filter(({ cat_id }) => cat_id === shown.cat_id)
      // Leaving out the category already covered by near keeps goods from being listed twice.
      const hot = others.filter(({ is_hot, cat_id }) => is_hot && cat_id !== shown.cat_id)
      // At most 4 neighbours and 10 in all: 6 neighbours and 12 hot goods give 4 and 6, while 1
      // neighbour leaves room for 9 hot ones.
      return { list: [...near.slice(0, 4), ...hot].slice(0, 10).map((each) => summaryOf(each, call)) }
    },
    goods_poster: ({ goods_id }, call) => ({ qrcode_pic: goodsPoster(goodsOf(call, goods_id)) }),
  },

  user: {
    favorite_add({ goods_id }, call) {
      const { favorites } = call.mall.state
      const { id } = goodsOf(call, goods_id)
      const member_id = call.member.id
      // Adding a favorite twice changes nothing. New ones go to the front, so the list runs from
      // the newest to the oldest.
      if (!favorites.some((each) => each.member_id === member_id && each.goods_id === id))
        favorites.unshift({ member_id, goods_id: id })
      return null
    },
    favorite_remove({ goods_id }, { mall: { state }, member }) {
      // Puts a new array in the state, so a reference to the old one taken earlier goes stale. The
      // goods aren't looked up, which lets a member remove a favorite that is no longer on sale.
      state.favorites = state.favorites.filter(
        (each) => each.member_id !== member.id || each.goods_id !== Number(goods_id),
      )
      return null
    },
  },
}
