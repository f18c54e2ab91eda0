import { getLists, type Listed, type Numeric } from './entry'
import type { AttrCombination } from './records/common'
import type { QuantityTier } from './records/goods'

/** A goods of the quick-buy menu. */
export interface QuickGoods {
  id: Numeric
  name: string
  pic_url: string
  price: Numeric
  is_negotiable?: Numeric
  virtual_sales: Numeric
  /** 0: a goods without specifications, with a single row in its combination table. */
  use_attr: Numeric
  /** Not 0: it stands among the hot goods too. */
  hot_cakes: Numeric
  attr: AttrCombination[] | string
  full_minus?: Listed<QuantityTier>
}
export interface QuickCat {
  id: Numeric
  name: string
  goods: QuickGoods[]
}

/** A line of the cart that a menu keeps to itself until it is bought: so many of one combination. */
export interface MenuLine {
  goods_id: Numeric
  goods_name: string
  attr: AttrCombination['attr_list']
  /** 0: taken back; the line keeps its place. */
  num: number
  /** Of one piece, when the line was made. */
  price: Numeric
  /** Of the whole line. */
  goods_price: string
}

export const quick = {
  list: getLists<object, { list: QuickCat[] }>('/quick/list'),
}
