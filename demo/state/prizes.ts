/** What members won in the games, and what can be had for walked steps. */
export interface Prize {
  id: number
  game: 'pond' | 'scratch' | 'lottery' | 'step'
  /** 0: anybody who has the steps. */
  member_id: number
  goods_id: number
  /** In the steps' currency; what is won costs nothing. */
  coins: number
  claimed: boolean
}

const prize = (id: number, game: Prize['game'], goods_id: number, coins = 0): Prize => ({
  id,
  game,
  member_id: coins ? 0 : 1,
  goods_id,
  coins,
  claimed: false,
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
