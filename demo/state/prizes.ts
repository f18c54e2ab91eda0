import type { State } from '.'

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

/** One of each game that is worth its parcel's fee, and one that is sent free of it. */
export const createPrizes = (): Prize[] => [
  prize(1, 'pond', 8),
  prize(2, 'pond', 26),
  prize(3, 'scratch', 39),
  prize(4, 'scratch', 48),
  prize(5, 'lottery', 49),
  prize(6, 'lottery', 44),
  prize(7, 'step', 23, 800),
  prize(8, 'step', 46, 2600),
]

/** Only a goods has to be claimed. Once its order is cancelled it can be claimed again. */
export const isClaimed = ({ orders }: State, { type, order_id }: Prize) =>
  type !== 4 || orders.some(({ id, is_cancel }) => id === order_id && !is_cancel)
