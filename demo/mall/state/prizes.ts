import type { State } from '.'
import type { Wanted } from './basket'
import { combinationOf } from './goods'

/** What members won in the games, and what can be had for walked steps. */
export interface Prize {
  id: number
  game: 'pond' | 'scratch' | 'lottery' | 'step'
  /** 0: anybody who has the steps. */
  member_id: number
  /** 1 money, 2 a coupon, 3 points; 4 is a goods, which waits to be claimed. */
  type: number
  /** What it is called, if not like its goods. */
  name?: string
  goods_id: number
  attr_ids: number[]
  /** In the steps' currency; what is won costs nothing. */
  coins: number
  time: number
  /** The order that it was claimed with. */
  order_id?: number
}

const prize = (id: number, game: Prize['game'], goods_id: number, coins = 0): Prize => ({
  id,
  game,
  member_id: coins ? 0 : 1,
  type: 4,
  goods_id,
  attr_ids: [1],
  coins,
  time: Date.now() - id * 3_600_000,
})

/** Of each game one that is worth its parcel's fee, and one that is sent free of it. Lotteries draw their own. */
export const createPrizes = (): Prize[] => [
  prize(1, 'pond', 8),
  prize(2, 'pond', 26),
  prize(3, 'scratch', 39),
  prize(4, 'scratch', 48),
  prize(7, 'step', 23, 800),
  prize(8, 'step', 46, 2600),
]

/** The goods that somebody wins, as it would be ordered. */
export function giftOf(state: State, { goods_id, attr_ids }: Pick<Prize, 'goods_id' | 'attr_ids'>): Wanted {
  const goods = state.goods.find(({ id }) => id === goods_id)!
  return { goods, combination: combinationOf(goods, attr_ids)!, num: 1 }
}

/** Only a goods has to be claimed. Once its order is cancelled it can be claimed again. */
export const isClaimed = ({ orders }: State, { type, order_id }: Prize) =>
  type !== 4 || orders.some(({ id, is_cancel }) => id === order_id && !is_cancel)
