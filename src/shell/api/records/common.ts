import type { Listed, Numeric } from '../entry'

/** Records that several groups of entries exchange. */

export interface GeoPoint {
  latitude: number
  longitude: number
  address?: string
}

/** A merchant inside the mall; id 0 or no merchant means the mall itself. */
export interface Mch {
  id: Numeric
  name: string
  logo: string
  service_tel?: string
  address?: string
  goods_num?: Numeric
  is_kefu?: Numeric
}

/** A pick-up point; `id` is sent as `shop_id`. */
export interface Shop {
  id: Numeric
  name: string
  mobile: string
  address: string
  longitude: Numeric
  latitude: Numeric
  /** In km. */
  distance?: Numeric
  score?: Numeric
  pic_url?: string
  business_hours?: string
  self_delivery?: Numeric
  waimai_delivery?: Numeric
}

/** A consignee address; the chosen one is sent as `address_id`. */
export interface Address {
  id: Numeric
  name: string
  mobile: string
  province: string
  city: string
  district: string
  province_id: Numeric
  city_id: Numeric
  district_id: Numeric
  detail: string
  /** Null when nobody has put it on the map. */
  longitude: Numeric | null
  latitude: Numeric | null
  is_default: Numeric
}

interface Region {
  id: Numeric
  name: string
}
export interface DistrictChoice {
  province: Region
  city: Region
  district: Region
}

/** A chosen value of a specification, one per group and in group order. */
export interface Attr {
  /** Missing where the goods has no groups, and its screen put one in. */
  attr_group_id?: Numeric
  attr_group_name: string
  attr_id: Numeric
  attr_name: string
}
export interface AttrValue {
  attr_id: Numeric
  attr_name: string
  checked?: boolean
  /** Choosing this value would lead to a sold-out combination. */
  attr_num_0?: boolean
}
export interface AttrGroup {
  /** Missing in a group that the goods' screen put in. */
  attr_group_id?: Numeric
  attr_group_name: string
  attr_list: AttrValue[]
}
/** A row of a goods' combination table. */
export interface AttrCombination {
  attr_list: Pick<AttrValue, 'attr_id' | 'attr_name'>[]
  /** The stock; 0 is sold out. */
  num: Numeric
  price: Numeric
  no?: string
  pic?: string
  share_commission_first?: Numeric
  share_commission_second?: Numeric
  share_commission_third?: Numeric
}

/** A coupon that can be received or exchanged. */
export interface CouponTemplate {
  id: Numeric
  name: string
  /** The amount off, and the amount from which it counts. */
  sub_price: Numeric
  min_price: Numeric
  /** 2: an amount off; 1: a rate, with `discount` tenths left to pay. */
  discount_type?: Numeric
  discount?: Numeric
  /** 1: `expire_day` days after receipt; 2: from `begintime` to `endtime`. */
  expire_type: Numeric
  expire_day?: Numeric
  begintime?: string
  endtime?: string
  /** 1 some categories, 2 some goods, otherwise everything. */
  appoint_type: Numeric
  /** The only goods it counts for, where the answer tells them. */
  goods?: Listed<{ id: Numeric }>
  is_receive: Numeric
  /** How things stand with it: received, gone, or to be had. */
  receive_content?: string
  pic_url?: string
  desc?: string
}

/** What a buyer wrote about a goods. */
export interface GoodsComment {
  avatar_url: string
  nickname: string
  addtime: string
  /** May be empty, like the pictures. */
  content: string
  pic_list?: Listed<string>
  /** What was bought. */
  attr_list?: Listed<Pick<Attr, 'attr_group_name' | 'attr_name'>>
  /** The shop's answer. */
  reply_content?: string
}
/** How many comments a goods has: all, good, neutral, bad. */
export interface CommentCount {
  score_all: Numeric
  score_3: Numeric
  score_2: Numeric
  score_1: Numeric
}
