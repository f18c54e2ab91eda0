import type { SendType } from '../../../../src/shell/api/records/checkout'
import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import { stockOf, type Combination } from '../../../mall/state/goods'

/** How many people a group takes, and which share of the ordinary price each of them pays. */
export interface GroupSize {
  /** 0 for the size that the goods has by itself. */
  id: number
  group_num: number
  share: number
}

/** A goods of the mall that is sold in groups, too. */
export interface Offer {
  goods_id: number
  /** Its own size, then the others. */
  sizes: [GroupSize, ...GroupSize[]]
  /** Pieces for the whole campaign. */
  stock: number
  /** How many members of a full group win the goods, 0 for all; the others get so many percent on top of their money. */
  success_num: number
  subsidy_num: number
  /** What comes off for the leader, in cents. */
  colonel: number
  /** 1: it can be bought alone, too. */
  is_only: number
  ways: SendType[]
}

type More = Partial<Omit<Offer, 'goods_id' | 'sizes'>> & { others?: [group_num: number, share: number][] }

const offer = (goods_id: number, group_num: number, { others = [], ...more }: More = {}): Offer => ({
  goods_id,
  sizes: [
    { id: 0, group_num, share: 0.8 },
    ...others.map(([num, share], at) => ({ id: goods_id * 10 + at + 1, group_num: num, share })),
  ],
  stock: 300,
  success_num: 0,
  subsidy_num: 0,
  colonel: 100,
  is_only: 1,
  ways: ['express', 'shop'],
  ...more,
})

const inShop: More = { ways: ['shop'] }

export const createOffers = (): Offer[] => [
  offer(3, 2, {
    stock: 12,
    colonel: 300,
    others: [
      [3, 0.75],
      [5, 0.7],
    ],
  }),
  offer(26, 3),
  offer(44, 4, { stock: 3 }),
  offer(10, 2, { stock: 40 }),
  offer(24, 3, { stock: 7, success_num: 1, subsidy_num: 10 }),
  offer(1, 2, { colonel: 200, others: [[4, 0.7]] }),
  offer(21, 5),
  offer(50, 2, { ways: ['express'] }),
  // Nobody has reviewed these apples.
  offer(2, 2, { is_only: 0 }),
  offer(6, 2, { colonel: 300 }),
  offer(8, 2),
  offer(9, 2),
  offer(27, 2),
  offer(29, 3),
  // Merchants have goods for groups, too.
  offer(18, 2),
  offer(19, 3),
  offer(38, 2, inShop),
  offer(40, 2, inShop),
  ...Array.from({ length: 9 }, (_, at) => offer(51 + at * 7, 2 + (at % 3))),
]

export function offerOf({ group }: State, goods_id: unknown) {
  const found = group.offers.find((each) => each.goods_id === Number(goods_id))
  if (!found) throw new Refusal('该商品没有参加拼团')
  return found
}

/** The article that explains group buying. */
export const RULES = 40

/** How its orders begin: 3 sent, 2 collected. */
export const wayOf = ({ ways }: Offer) => (ways[0] === 'shop' ? 2 : 3)

export const sizeOf = ({ sizes }: Offer, id: unknown) =>
  sizes.find((size) => size.id === Number(id)) ?? sizes[0]

/** What a member of a group pays for a piece, in cents. */
export const priceIn = ({ share }: GroupSize, { price }: Pick<Combination, 'price'>) =>
  Math.round(price * share)

/** What is left of the campaign. */
export const leftOf = ({ orders }: State, { goods_id, stock }: Offer) =>
  orders
    .filter(({ kind, is_cancel }) => kind === 'PINTUAN' && !is_cancel)
    .flatMap(({ lines }) => lines)
    .reduce((left, line) => (line.goods_id === goods_id ? Math.max(0, left - line.num) : left), stock)

/** The same for the goods as a whole, whose shelves may be emptier. */
export const stockIn = (state: State, wanted: Offer) =>
  Math.min(leftOf(state, wanted), stockOf(goodsOf(state, wanted)))

export const goodsOf = ({ goods }: State, { goods_id }: Pick<Offer, 'goods_id'>) =>
  goods.find(({ id }) => id === goods_id)!
