import type { Listed, Numeric } from '../entry'
import type { AttrCombination, AttrGroup, Mch } from './common'

/** Cheaper from `full_minus_num` pieces on; each row of `attr` holds the price of one combination. */
export interface QuantityTier {
  goods_id: Numeric
  full_minus_num: Numeric
  /** JSON text of rows like those of the goods' own combination table. */
  attr: AttrCombination[] | string
}

/** A goods as its own screen shows it. Picker and bottom bar write into the same record. */
export interface GoodsDetail {
  id: Numeric
  name: string
  /** The price of the chosen combination, once there is one; `num` is its stock. Both are empty while nobody knows them. */
  price: Numeric
  num: Numeric
  original_price: Numeric
  min_price: Numeric
  max_price: Numeric
  /** What members pay; empty while the price is another than that of the goods as it came. */
  min_member_price: Numeric
  /** The price is what members of a level pay. */
  is_member_price: boolean
  is_level?: boolean
  /** The price is told on request; `negotiable_content` stands in its place. */
  is_negotiable: Numeric
  negotiable_content?: string
  cat_id: Numeric
  unit: string
  sales: Numeric
  /** 0: a goods without specifications; it has one group with one value. */
  use_attr: Numeric
  attr_group_list: AttrGroup[]
  /** The combination table. */
  attr: AttrCombination[] | string
  pic_list: { pic_url: string }[]
  video_url: string
  detail: string
  service_list: Listed<string>
  is_favorite: Numeric | boolean
  /** The merchant; null for the mall's own goods. */
  mch: (Mch & { sale_num?: Numeric }) | null
  /** What a distributor earns, where the goods takes part. */
  max_share_price: Numeric
  is_share: Numeric | boolean
  goods_share_title?: string
  goods_share_desc?: string
  goods_share_logo?: string
  /** Set for goods that are bought at once and never put into a cart. */
  verify_card_id?: Numeric
  /** The most pieces of one purchase, 0 without a limit. */
  one_buy_limit?: Numeric
  full_minus?: Listed<QuantityTier>

  /** What the picker takes over from the attribute answer. */
  attr_pic?: string
  single_price?: Numeric
  group_price?: Numeric
  batch_price_tips?: string

  /** Kinds of goods of the campaigns. */
  group_checked?: Numeric
  miaosha?: { id: Numeric; buy_max?: Numeric }
}

export interface AttrInfoQuery {
  goods_id: Numeric
  group_id?: Numeric
  /** The chosen value of each group, in group order. */
  attr_list: Listed<Numeric>
  /** "ms" for a flash sale. */
  type: '' | 'ms'
  group_checked: Numeric
  number?: Numeric
}
/** A chosen combination in a flash sale. */
export interface MiaoshaAttr {
  price: Numeric
  miaosha_num: Numeric
  pic: string
  is_member_price: boolean
  /** The most pieces of one order, where the combination has a limit of its own. */
  buy_max?: Numeric
}
/** Price, stock and picture of a chosen combination. */
export interface AttrInfo {
  price: Numeric
  num: Numeric
  pic: string
  is_member_price: boolean
  single_price?: Numeric
  batch_price_tips?: string
  miaosha?: MiaoshaAttr
}

/** A goods in a list. */
export interface GoodsSummary {
  id: Numeric
  name: string
  pic_url: string
  price: Numeric
  sales: Numeric
  is_negotiable?: Numeric
  /** 0: a goods without specifications, which a list may put into the cart by itself. */
  use_attr?: Numeric
  /** How many the user's cart holds. */
  c_num?: Numeric
}
export interface GoodsFilters {
  cat_id: Numeric | null
  /** 0 overall, 1 newest, 2 by price, 3 by sales. */
  sort: number
  /** For prices: 0 rising, 1 falling; otherwise -1. */
  sort_type: number
  /** The ids of the only goods to list, joined by commas. */
  goods_id: string | null
  /** -1 for all. */
  brand_id?: Numeric
}
export interface Brand {
  id: Numeric
  name: string
}

/** Where a keyword is looked for; "shop" finds merchants. */
export interface SearchChannel {
  id: Numeric
  name: string
  type: 'goods' | 'shop'
}
export interface SearchCats {
  list: Listed<SearchChannel>
  default_cat: SearchChannel
}
export interface FoundGoods {
  url: string
  pic_url: string
  name: string
  price: Numeric
  is_negotiable?: Numeric
}
