/** A category of a merchant's shop. Its goods stand in it by their ids, and may stand in others, too. */
export interface ShopCategory {
  id: number
  mch_id: number
  name: string
  /** Chosen one by one; on a menu there are no more than these. */
  by_hand?: boolean
  goods_ids: number[]
  list: ShopCategory[]
}

/** What the mall remembers of merchants' shops. */
export const createMerchant = () => ({ categories: [] as ShopCategory[] })

/** The goods of a category and of those below it, each once. */
export const idsIn = ({ goods_ids, list }: ShopCategory): number[] => [
  ...new Set([...goods_ids, ...list.flatMap(idsIn)]),
]
