import type { Navbar } from '../default'
import { get, getLists, type Listed, type Numeric, type Rows } from '../entry'
import type { CommentCount, CouponTemplate, GoodsComment, Mch } from '../records/common'
import type { GoodsSummary } from '../records/goods'
import type { BannerSlide, PageRecord, PicturedGoods } from '../records/page'

/** A merchant as their own shop shows it. */
export interface MchRecord extends Mch, CommentCount {
  /** How many comments have pictures. */
  score_4: Numeric
  /** The rating, up to 5. */
  score: Numeric
  sale_num: Numeric
  /** The picture behind the shop's name. */
  header_bg?: string
  /** In minutes. */
  delivery_time?: Numeric
  business_hours?: string
  longitude: Numeric
  latitude: Numeric
  /** A picture of the business licence. */
  business?: string
  summary?: string
}

/** What a shop shows on a tab. With the status "diy" it is the home that the merchant made of blocks. */
export interface ShopPage extends PageRecord {
  /** Sure to be there with the first answer only. */
  shop?: MchRecord
  /** The merchant's own bar at the foot. */
  navbar?: Partial<Navbar>
  coupon_list?: CouponTemplate[]
  /** 1: the home is a menu, from which people order. */
  is_waimai?: Numeric
  /** Customer service is at home, too. */
  cs_icon?: Numeric | boolean
  /** A page of goods: the hot ones at home, all in their order elsewhere. */
  goods_list?: GoodsSummary[]
  new_list?: { name: string; list: GoodsSummary[] }[]
}

interface ShopCategory {
  id: Numeric
  name: string
  list?: Listed<{ id: Numeric; name: string }>
}

/** A goods on the menu. `id` and `goods_id` are the same number. */
export interface Dish {
  id: Numeric
  goods_id: Numeric
  name: string
  pic_url: string
  price: Numeric
  original_price?: Numeric
  monthly_sales?: Numeric
}
export interface MenuCategory {
  cat_id: Numeric
  /** Shown in place of `cat_name` where the merchant gave one. */
  name?: string
  cat_name: string
  /** The first page; 2 in `goods_style` for goods chosen by hand, of which there are no more. */
  goods_list?: Dish[]
  goods_style?: Numeric
}
/** What is shown of each dish, and the menu itself. */
export interface MenuParam {
  name?: Numeric
  price?: Numeric
  old_price?: Numeric
  /** A label over each picture. */
  mark?: Numeric
  mark_url?: string
  list?: MenuCategory[]
}

interface Place {
  longitude: Numeric
  latitude: Numeric
}
export interface District {
  id: Numeric
  name: string
}
/** A merchant around a place. */
export interface RegionMch {
  id: Numeric
  name: string
  logo: string
  /** What they sell, in a word. */
  label?: string
  /** Above 0: the time of delivery, in minutes, is shown. */
  is_waimai?: Numeric
  delivery_time?: Numeric
  /** With its unit; -1 when it isn't known. */
  distance: Numeric
  business_hours?: string
  monthly_sales?: Numeric
  goods_list?: Listed<PicturedGoods & { name: string }>
}
export type DeliveryKind = 'express_delivery' | 'self_delivery' | 'waimai_delivery'
export interface RegionFilters {
  keyword: string
  /** 0 for all. */
  mch_common_cat_id: Numeric
  /** 0 overall, 1 best rated, 2 best selling first. */
  sort_type: number
  /** One of these three says where: in metres, or -1; the whole city, or 0; a district, or 0. */
  distance: number
  city_id?: Numeric
  district_id: Numeric
  /** The kinds of delivery that a merchant must offer. */
  peisong_type: Record<DeliveryKind, boolean | number>
}
export interface RegionCategory {
  mch_common_cat_id: Numeric
  name: string
}

/** A merchant in the list of all. */
export interface MchListRow {
  id: Numeric
  name: string
  logo: string
  goods_num: Numeric
  sell_goods_count: Numeric
  goods_list?: Listed<PicturedGoods>
}

/** A merchant's shop, and the lists in which people find it. */
export const shop = {
  shop: get<
    {
      mch_id: Numeric
      tab: number
      cat_id: Numeric
      /** 1 overall, 2 best selling, 3 newest, 4 cheapest, 5 dearest first. */
      sort?: number
      page?: number
      page_id?: Numeric
    },
    ShopPage
  >('/mch/shop'),
  shop_cat: getLists<{ mch_id: Numeric }, { list: Listed<ShopCategory> }>('/mch/shop-cat'),
  shop_goods_list: get<{ cat_id: Numeric; page: number }, Rows<Dish>>('/mch/shop-goods-list'),
  /** `comment_type`: 0 all, 4 with pictures, 3 good, 2 neutral, 1 bad. */
  shop_comment_list: get<{ mch_id: Numeric; comment_type: number; page: number }, Rows<GoodsComment>>(
    '/mch/shop-comment-list',
  ),

  /** The merchants around a place. Pages count from 0. */
  mch_list: get<
    RegionFilters & Place & { page: number },
    { list: Listed<RegionMch>; banner: Listed<BannerSlide>; store_cat: Listed<RegionCategory> }
  >('/mch/mch-list'),
  /** The city of a place, and its districts. */
  location: get<Place, { city: District; district_list: Listed<District> }>('/mch/location'),
  list: get<
    { keyword: string; cat_id?: Numeric; page: number },
    { list: MchListRow[]; cat_list: Listed<{ id: Numeric; name: string }> }
  >('/mch/list'),
}
