import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { attrIds, chosenGoods } from '../../mall/state/cart'
import type { Combination, Goods } from '../../mall/state/goods'

/** What something costs in the points mall; the money is in cents. */
export interface PointsPrice {
  integral: number
  price: number
}
/** A goods of the mall that can be had for points. Its id and its stock are those of the goods. */
export interface Offer extends PointsPrice {
  goods_id: number
  cat_id: number
  /** Values that cost something else. */
  other?: Record<string, Partial<PointsPrice>>
  /** What its parcel costs. */
  fee?: number
}

/** Nothing stands in the last one yet. */
export const pointsCategories = [
  { id: 1, name: '家居好物', pic_url: '/pictures/potted-plant.svg' },
  { id: 2, name: '茶饮零食', pic_url: '/pictures/teacup-without-handle.svg' },
  { id: 3, name: '穿搭出行', pic_url: '/pictures/backpack.svg' },
  { id: 4, name: '即将上新', pic_url: '/pictures/wrapped-gift.svg' },
]

const offer = (
  cat_id: number,
  goods_id: number,
  integral: number,
  yuan = 0,
  more: Partial<Offer> = {},
): Offer => ({ cat_id, goods_id, integral, price: yuan * 100, ...more })

export const createOffers = (): Offer[] => [
  offer(1, 39, 800),
  offer(3, 28, 600, 9.9, { other: { 墨黑: { integral: 680, price: 1290 } } }),
  offer(2, 21, 500, 5, { other: { '454g': { integral: 900 } } }),
  offer(1, 41, 200, 5),
  offer(2, 26, 1200),
  offer(3, 33, 1600, 20),
  offer(1, 42, 300, 0, { fee: 800, other: { 大: { integral: 420 } } }),
  offer(3, 30, 1500),
  offer(2, 7, 120),
  offer(1, 49, 260),
  ...[51, 52, 53, 54, 55, 56, 57, 58].map((goods_id, at) => offer(1, goods_id, 180 + at * 20)),
]

export const priceOf = ({ integral, price, other = {} }: Offer, goods: Goods, { attr_ids }: Combination) =>
  goods.groups
    .flatMap(({ values }) => values.filter(({ id }) => attr_ids.includes(id)))
    .reduce<PointsPrice>((found, { name }) => ({ ...found, ...other[name] }), { integral, price })

/** A goods as somebody asks for it, looked up in the mall's own data. */
export function wantedOffer(state: State, { goods_id, attr }: Record<string, unknown>) {
  const offer = state.points.offers.find((each) => each.goods_id === Number(goods_id))
  if (!offer) throw new Refusal('商品已下架')
  // Goods without specifications may be asked for without a value.
  const values = attrIds(attr)
  const { goods, combination } = chosenGoods(state.goods, offer.goods_id, values.length ? values : [1], 1)
  return { offer, goods, combination, ...priceOf(offer, goods, combination) }
}
