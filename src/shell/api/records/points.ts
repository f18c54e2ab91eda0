import type { WechatPayData } from '../../phone'
import type { Listed, Numeric } from '../entry'
import type { OrderMade, PickupPoint, SendType } from './checkout'
import type { Address, Attr, AttrCombination, CouponTemplate } from './common'
import type { GoodsDetail } from './goods'
import type { OrderAttr } from './orders'
import type { BannerSlide } from './page'

/**
 * What the points mall exchanges with the app. Everywhere `integral` are the points and `price` the money on top of
 * them, 0 where there is none.
 */

interface PointsCategory {
  id: Numeric
  name: string
  pic_url: string
}
export interface PointsMall {
  /** The member has signed in today. */
  today: Numeric | boolean
  /** Missing for visitors. */
  user?: { integral: Numeric } | null
  banner_list: Listed<BannerSlide>
  coupon_list: Listed<CouponTemplate>
  cat_list: Listed<PointsCategory>
}

export interface PointsGoodsRow {
  id: Numeric
  name: string
  pic_url: string
  integral: Numeric
  price: Numeric
  original_price: Numeric
  num: Numeric
  unit: string
}
/** A combination without points or money of its own costs what the goods does. */
export interface PointsCombination extends AttrCombination {
  integral: Numeric
}
export interface PointsGoods extends Omit<GoodsDetail, 'pic_list' | 'attr_group_list' | 'attr'> {
  integral: Numeric
  cover_pic: string
  goods_pic_list: Listed<string>
  attr: PointsCombination[] | string
}

export interface PointsPreview {
  address?: Address | null
  shop_list: Listed<PickupPoint>
  /** The shop to begin with. */
  is_shop?: PickupPoint | null
  /** The money that is due without the parcel. */
  total_price: Numeric
  express_price?: Numeric
  /** The ways to choose from; or 1: sent, 2: collected. */
  send_type: Listed<SendType> | Numeric
  goods: {
    goods_pic: string
    name: string
    attr: Attr[]
    attr_price: Numeric
    attr_integral: Numeric
  }
}
export interface PointsForm {
  order_origin: number
  /** 1 sent to an address, 2 collected in a shop. */
  offline: number
  address_id?: Numeric
  /** Of an order that is sent: 2 when money is due for the goods, otherwise 1. */
  type?: number
  address_name?: string
  address_mobile?: string
  shop_id?: Numeric
  content?: string
  goods_info: object
  attr: Attr[]
  express_price?: Numeric
}

/** An order whose money part is still to be paid. */
export type PointsOrderMade = OrderMade & WechatPayData

export interface PointsOrderRow {
  id: Numeric
  order_no: string
  /** Missing for the mall's own goods. */
  mch?: { name: string } | null
  status_text: string
  goods: { goods_pic: string; name: string; attr_list: Listed<OrderAttr>; integral: Numeric }
  detail: { num: Numeric }
  integral: Numeric
  /** All the money that is due, and what of it is for the goods. */
  price: Numeric
  pay_price: Numeric
  is_pay: Numeric
  is_send: Numeric
  is_confirm: Numeric
  is_comment: Numeric
  apply_delete: Numeric
  is_cancel: Numeric
  /** 1 sent to an address, 2 collected in a shop. */
  offline: Numeric
  express?: string
  /** Of an order that was given back: 1 with its money, 2 for another goods. */
  refund_type?: Numeric
  refund_price?: Numeric
}

/** A movement of points. */
export interface PointsRecord {
  content: string
  integral: Numeric
  date: string
  time: string
}

export interface CouponExchange {
  coupon: Pick<CouponTemplate, 'name' | 'min_price'>
  integral: Numeric
  price: Numeric
  is_use: Numeric
  /** In seconds since 1970. */
  end_time: Numeric
}
interface GoodsExchange {
  goods_pic: string
  name: string
  integral: Numeric
  price: Numeric
  order: { id: Numeric }
}
/** What a member has exchanged points for; a keyed record holds its entries like a list, and null none. */
export interface Exchanges {
  coupon?: Listed<CouponExchange>
  goods?: Listed<GoodsExchange>
}

/** A coupon that costs points. */
export interface CouponOffer extends CouponTemplate {
  integral: Numeric
  price: Numeric
  /** How many are left, how many a member may have, and how many this one has had. */
  total_num: Numeric
  user_num: Numeric
  exchange_num: Numeric
}

export interface SignInInfo {
  setting: {
    /** The rules, line by line. */
    register_rule: Listed<string>
    /** After so many days in a row there is `register_reward` on top of the day's points. */
    register_continuation: Numeric
    register_reward: Numeric
    register_integral: Numeric
    /** What else there is to say about days in a row. */
    register_tip: string
  }
  /** Today is signed. */
  today: boolean
  register: { continuation: Numeric }
  /** The signed days, as "2026/3/5". */
  registerTime: Listed<string>
}
