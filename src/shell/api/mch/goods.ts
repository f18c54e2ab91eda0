import { get, getDone, getLists, type Listed, type Numeric, type Rows } from '../entry'
import type { AttrCombination } from '../records/common'

/** A goods in the list of the merchant who sells it. */
export interface MchGoods {
  id: Numeric
  name: string
  cover_pic: string
  price: Numeric
  /** The stock. */
  goods_num: Numeric
  sales: Numeric
  /** 1 on sale, 0 not. */
  status: Numeric
}

export interface GoodsCategory {
  id: Numeric
  name: string
}
/** What a parcel costs. The editor knows its name, and hands it back as it is. */
export interface FreightTemplate {
  id: Numeric
  name: string
}

/** A specification group in the editor. What was added there has no ids yet. */
export interface EditedGroup {
  attr_group_id?: Numeric
  attr_group_name: string
  attr_list: { attr_id?: Numeric; attr_name: string }[]
}
/** A row of the combination table in the editor, with the price of each member level, as `member_price_2`. */
export interface EditedCombination extends Omit<AttrCombination, 'attr_list'> {
  attr_list: { attr_group_name?: string; attr_id: Numeric | null; attr_name: string }[]
  [member_price: `member_price_${string}`]: Numeric
}

/** What the editor doesn't show, and sends as it came. */
export interface KeptGoodsFields {
  cards: unknown
  virtual_sales: Numeric
  sort: Numeric
  /** Pieces of several kinds count together for what depends on their number. */
  accumulative: Numeric
  member_price: unknown
  individual_share: Numeric
  is_level: Numeric
  video_url: string
}
interface GoodsTexts {
  name: string
  price: Numeric
  goods_num: Numeric
  /** The most that one member may buy; nothing or 0 without a limit. */
  confine_count: Numeric
  cost_price: Numeric
  original_price: Numeric
  /** Nothing where nobody knows it. */
  weight?: Numeric
  unit: string
  /** 1: it has specifications. */
  use_attr: Numeric
  service: string
  detail: string
}
/** A goods as it is stored. */
interface StoredGoods extends GoodsTexts, Partial<KeptGoodsFields> {
  freight_id?: Numeric
  /** No freight from so many pieces on, or from an amount on. */
  full_cut?: { pieces?: Numeric; forehead?: Numeric }
  /** The points that a buyer is given. */
  give?: { integral?: Numeric }
  /** The amount that points may pay. */
  integral?: { forehead?: Numeric }
}
export interface GoodsForm {
  /** Nothing for a new goods. */
  goods?: StoredGoods
  goods_pic_list?: Listed<{ pic_url: string }>
  goods_cat_list?: Listed<GoodsCategory>
  goods_mch_cat_list?: Listed<GoodsCategory>
  freight_list?: Listed<FreightTemplate>
  level_list?: { id: Numeric }[] | null
  attr_group_list?: Listed<EditedGroup>
  checked_attr_list?: Listed<EditedCombination>
}

/** A goods as the editor sends it. */
export interface SavedGoods extends GoodsTexts, KeptGoodsFields {
  pic_url: { pic_url: string }[]
  /** The ids of its categories, in the mall and in the merchant's shop. */
  cats: Numeric[]
  mchCats: Numeric[]
  attr: []
  status: number
  cover_pic: ''
  /** 0 for the mall's own goods, and for a new one. */
  mch_id: Numeric
  id: Numeric
  freight_id?: Numeric
  freight?: FreightTemplate
  checked_attr_list?: EditedCombination[]
  pieces?: Numeric
  forehead?: Numeric
  give_integral?: Numeric
  forehead_integral?: Numeric
}

interface Categories {
  list?: GoodsCategory[] | null
}

/** The goods of the merchant who is signed in, and what their editor has to know. */
export const goods = {
  /** `status`: 1 on sale, 2 sold out, 3 off the shelf, 4 the newest. */
  list: get<{ status: Numeric; page: number; keyword: string }, Rows<MchGoods> & { mch_id: Numeric }>(
    '/mch/goods/list',
  ),
  set_status: getDone<{ id: Numeric; status: number }, { status: Numeric } | null>(
    '/mch/goods/set-status',
    'goods',
  ),
  delete: getDone<{ id: Numeric }>('/mch/goods/delete', 'goods'),

  /** A `mch_id` of 0 stands for the mall itself, in all that follow. */
  form: get<{ id?: Numeric; mch_id: Numeric }, GoodsForm>('/mch/goods/form'),
  cat: getLists<{ mch_id: Numeric }, Categories>('/mch/goods/cat'),
  get_mch_cat: getLists<{ mch_id: Numeric }, Categories>('/mch/goods/get-mch-cat'),
  cat_list: getLists<{ parent_id: Numeric; mch_id: Numeric }, Categories>('/mch/goods/cat-list'),
  mch_cat_list: getLists<{ parent_id: Numeric; mch_id: Numeric }, Categories>('/mch/goods/mch-cat-list'),
  freight: getLists<{ mch_id: Numeric }, { list?: Listed<FreightTemplate> }>('/mch/goods/freight'),
}
