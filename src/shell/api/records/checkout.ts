import type { Listed, Numeric } from '../entry'
import type { Address, Attr, Shop } from './common'

/** What checkouts and the mall exchange. Flags are 0 or 1, amounts are in yuan. */

/** 0 WeChat Pay, 2 cash on delivery, 3 balance, 4 Alipay. */
export interface PayType {
  payment: Numeric
  name: string
  icon?: string
}

/** A coupon that the buyer owns. */
export interface UserCoupon {
  user_coupon_id: Numeric
  name: string
  /** Where it counts, in words. */
  desc?: string
  sub_price: Numeric
  min_price?: Numeric
  min_price_desc: string
  begin_time: string
  end_time: string
  /** It has no end. */
  is_forever?: Numeric
  /** 0 usable; other numbers have a stamp of their own. */
  status: Numeric
  /** Which of two grounds its card has. */
  type?: Numeric
  /** 1 some categories, 2 some goods, otherwise everything. */
  appoint_type: Numeric
  cat_id_list?: Numeric[] | null
  goods_id_list?: Numeric[] | null
}

/** How many points can be spent, and the amount they take off. */
export interface PointsRule {
  forehead_integral: Numeric
  forehead: Numeric
  /** Explains the rule. */
  integration?: string
}

/** With `is_allowed` 1 nothing can be delivered, for the reason in `msg`. */
export interface OfferRule {
  is_allowed: Numeric
  msg: string
}

interface FormOption {
  name: string
  is_selected: Numeric
}
export interface FormField {
  type: 'text' | 'textarea' | 'time' | 'date' | 'radio' | 'checkbox' | 'uploadImg'
  name: string
  required: Numeric
  tip?: string
  /** The value; choices keep theirs in their options. */
  default?: string | null
  default_list?: Listed<FormOption>
}
/** What the mall wants to know with an order. */
export interface CustomForm {
  is_form: Numeric
  name?: string
  list?: Listed<FormField>
}

export interface PreviewLine {
  goods_id: Numeric
  goods_name: string
  goods_pic: string
  attr_list: Listed<Pick<Attr, 'attr_group_name' | 'attr_name'>>
  num: Numeric
  /** Of the whole line, like the amounts below. */
  price: Numeric
  /** Sold at the member's price, `level_price` instead of `original_price`. */
  is_level?: Numeric
  level_price?: Numeric
  original_price?: Numeric
  /** The categories that the goods stands in. */
  cat_id?: Listed<Numeric>
  /** Points that the buyer earns. */
  give?: Numeric
}

export type SendType = 'express' | 'shop' | 'waimai'
/** A pick-up point as checkouts offer it. */
export type PickupPoint = Shop & { is_default_shop?: Numeric }

/** What one merchant, or the mall itself, sells with an order: the server's part, then the buyer's choices. */
export interface MerchantBlock {
  /** 0 for the mall's own goods. */
  mch_id: Numeric
  name: string
  goods_list: PreviewLine[]
  total_price: Numeric
  /** After member prices. */
  level_price: Numeric
  /** The fee for the chosen way of delivery. */
  express_price: Numeric
  /** The ways of the mall's own goods; 2 in any block: to be collected. */
  send_type?: Listed<SendType> | Numeric
  default_send_type?: SendType
  /** The ways that a merchant offers. */
  express_delivery?: Numeric
  self_delivery?: Numeric
  waimai_delivery?: Numeric
  waimai_delivery_cost?: Numeric
  waimai_min_price?: Numeric
  extra_price?: Numeric
  shop_list?: PickupPoint[]
  is_select_shop?: Numeric
  coupon_list?: UserCoupon[]
  integral?: PointsRule | null
  offer_rule?: OfferRule | null
  /** 1: out of stock where the address is. */
  is_area?: Numeric
  form?: CustomForm | null

  /** All goods lines are shown. */
  show?: boolean
  more_num?: number
  /** 1: collected in a shop. */
  offline?: number
  /** 1: brought by a courier of the city. */
  waimai?: number
  /** The parcel's fee, while another way is chosen. */
  express_price_old?: Numeric
  shop?: Partial<PickupPoint> | null
  offline_name?: string
  offline_mobile?: string
  picker_coupon?: Partial<UserCoupon> | false
  content?: string
  /** 6: an amount paid at a shop's counter. */
  plugin_type?: number
}

/** What is wanted of one merchant, or with `mch_id` 0 of the mall itself. */
export interface OrderRequest {
  mch_id: Numeric
  /** Lines of a cart, a bargain that was won, or goods with one value for each of their groups, perhaps as JSON text. */
  goods_list: (
    | { cart_id: Numeric }
    | { bargain_order_id: Numeric }
    | { goods_id: Numeric; num: Numeric; attr: Pick<Attr, 'attr_group_id' | 'attr_id'>[] | string }
  )[]
}
export interface OrderPreview {
  address?: Address | null
  pay_type_list: Listed<PayType>
  integral?: PointsRule | null
  mch_list: Listed<MerchantBlock>
}

/** A merchant's goods in an order that is priced as a whole. */
export interface MerchantShare {
  id: Numeric
  name: string
  list: Listed<PreviewLine>
  total_price: Numeric
  express_price: Numeric
  cart_id_list?: Numeric[]
  content?: string
}
export interface GoodsCard {
  id: Numeric
  name: string
  pic_url: string
}
export interface SinglePreview {
  address?: Address | null
  /** Of the order's own goods; for a step order in the steps' currency. */
  total_price?: Numeric
  list: PreviewLine[]
  express_price: Numeric
  /** 0 and 1 express, 2 collected in a shop. */
  send_type: Numeric
  shop_list: Listed<PickupPoint>
  is_shop?: PickupPoint | null
  pay_type_list: Listed<PayType>
  coupon_list: Listed<UserCoupon>
  integral?: PointsRule | null
  /** The member's discount, in tenths of the price. */
  level?: { discount?: Numeric } | null
  goods_card_list?: GoodsCard[]
  mch_list: MerchantShare[]
  offer_rule?: OfferRule | null
  is_area?: Numeric
  form?: CustomForm | null
  /** The request as the mall understood it; it goes back with the order. */
  goods_info?: object
  cart_id_list?: Numeric[]
  cart_list?: object[]
}

interface SalePreviewLine extends PreviewLine {
  /** Sold at the member's discount. */
  is_discount?: Numeric
}
/** One goods of a campaign, priced with coupon and points. */
export interface SalePreview {
  /** The first entry tells whether the order takes coupons. The goods are those of `goods_list`, where there is one. */
  list: Listed<SalePreviewLine & { is_coupon?: Numeric }>
  goods_list?: SalePreviewLine[] | null
  total_price: Numeric
  /** After the member's discount: what coupon and points come off. */
  level_price: Numeric
  /** The member's level, by number or as a record; 0 for none. */
  level?: Numeric | object | null
  coupon_list: Listed<UserCoupon>
  integral?: PointsRule | null
  address?: Address | null
  express_price: Numeric
  /** The ways to choose from; 1 or 2 where everything is sent or collected. */
  send_type: Listed<SendType> | Numeric
  shop_list: Listed<PickupPoint>
  pay_type_list: Listed<PayType>
  /** The request as the mall understood it; it goes back with the order. */
  goods_info: object
}

/** What a checkout posts. Each posts some of these fields. */
export interface OrderSubmitForm {
  /** The code of the way of paying, -1 for none. */
  payment: number
  /** 1 spend points, 2 keep them. */
  use_integral: number
  mch_list?: MerchantBlock[] | Pick<MerchantShare, 'id' | 'cart_id_list' | 'content'>[] | string
  address_id?: Numeric
  live_room?: Numeric
  order_origin?: number

  is_open_offline?: number
  is_offline?: number
  waimai?: number
  waimai_delivery_cost?: Numeric

  formIds?: string

  offline?: number
  address_name?: string
  address_mobile?: string
  shop_id?: Numeric
  form?: CustomForm | null
  goods_info?: object
  cart_id_list?: Numeric[]
  cart_list?: object[]
  user_coupon_id?: Numeric
  content?: string
  pond_id?: string | false
  scratch_id?: string | false
  lottery_id?: string | false
  step_id?: string | false
}

/** The answer to an accepted order. */
export interface OrderMade {
  order_id?: Numeric | null
  /** One for each merchant, as a list or as JSON text. */
  order_id_list?: Numeric[] | string | null
  /** What is left to pay; the number 0 means nothing. */
  p_price?: Numeric
}

export type PayWord = 'WECHAT_PAY' | 'ALIPAY' | 'BALANCE_PAY' | 'HUODAO_PAY'
export interface PayRequest {
  order_id?: Numeric
  /** In place of `order_id`, where the mall calls it so. */
  id?: Numeric
  order_id_list?: Numeric[] | string
  pay_type: PayWord
  /** Who brought the buyer: `parent_id` for an order that was still open. */
  parent_user_id?: Numeric
  parent_id?: Numeric
  condition: number
}
/** Goes to the phone's payment as it came. */
export interface PayData {
  price?: Numeric
  [field: string]: unknown
}
