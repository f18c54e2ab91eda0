import type { Listed, Numeric, Rows } from '../entry'
import type { PayType } from './checkout'
import type { Attr, Mch, Shop } from './common'

/**
 * Orders as the groups `order`, `group.order` and `miaosha` exchange them.
 * Flags are 0 or 1; what can't be read from a name is told where it stands.
 */

export type OrderAttr = Pick<Attr, 'attr_group_name' | 'attr_name'>

/** One goods of an order. */
export interface OrderLine {
  goods_id: Numeric
  name: string
  goods_pic: string
  attr_list: Listed<OrderAttr>
  num: Numeric
  price: Numeric
  /** How an open order can be paid, where its list doesn't say it for all. */
  pay_type_list?: Listed<PayType>
}

interface RowHead {
  order_id: Numeric
  order_no: string
  /** Missing for the mall's own goods. */
  mch?: Pick<Mch, 'id' | 'name'> | null
  status_text: string
  goods_list: OrderLine[]
}

export interface OrderRow extends RowHead {
  /** 6: an amount paid at a shop's counter, which has no goods to send or review. */
  type: Numeric
  total_price: Numeric
  /** The code of the way of paying; 2 is cash on delivery. */
  pay_type: Numeric
  pay_type_list?: Listed<PayType>
  is_pay: Numeric
  is_send: Numeric
  is_confirm: Numeric
  is_comment: Numeric
  /** The buyer asked to cancel; `is_cancel` says whether it has been done. */
  apply_delete: Numeric
  is_cancel: Numeric
  /** To be collected in a shop, with the picture of its code if that is ready. */
  is_offline: Numeric
  qrcode?: string
  /** The carrier, once there is a parcel to follow. */
  express?: string
  /** There are after-sale requests. */
  is_order_refund: Numeric
}

/** What an after-sale request tells of its state, in lists and in its own record. */
export interface RefundState {
  /** 1 return and refund, 2 exchange. */
  refund_type: Numeric
  /** 0 open, 1 refunded, 2 exchange agreed, 3 refused. */
  refund_status: Numeric
  /** The merchant takes the goods back. */
  is_agree: Numeric
  /** The buyer has sent them. */
  is_user_send: Numeric
  refund_price: Numeric
}
export interface RefundRow extends RowHead, RefundState {
  order_refund_id: Numeric
}

/** A store's order as its keeper looks at it. */
export interface StoreOrderRow extends Pick<RowHead, 'order_id' | 'goods_list'> {
  order_refund_id?: Numeric
  addtime: string
}
export interface StoreOrders extends Rows<StoreOrderRow> {
  /** All that was earned, and what of it has been released. */
  allzong: Numeric
  allyifan: Numeric
}

/** An order that earns coupons which are released over time. */
interface RebateOrderRow extends Pick<RowHead, 'order_id' | 'order_no' | 'goods_list'> {
  total_price: Numeric
  rebate_price: Numeric
}
export interface RebateFigures {
  /** All that is still to be released, what has been, and the daily rate in per mille. */
  allzong: Numeric
  allyifan: Numeric
  khsf: Numeric
  /** For how many days, and from how many orders. */
  allts: Numeric
  allnum: Numeric
}
export type RebateOrders = Rows<RebateOrderRow> & RebateFigures

/** A goods line in the details of an order. */
export interface OrderDetailLine extends OrderLine {
  order_detail_id: Numeric
  /** After-sale is possible, and has been asked for. */
  order_refund_enable: Numeric
  is_order_refund: Numeric
  /** Sold at the member's discount. */
  is_level?: Numeric
  level_discount?: Numeric
}

/** A same-city courier's delivery, from either of two services. Distances are in metres. */
export interface DadaDelivery {
  statusMsg: string
  transporterName?: string
  transporterPhone?: string
  distance?: Numeric
  acceptTime?: string
  fetchTime?: string
  finishTime?: string
}
export interface UuDelivery {
  stateMsg: string
  driver_name?: string
  /** The rider's phone number, whatever the name says. */
  driver_photo?: string
  distance?: Numeric
  add_time?: string
  finish_time?: string
}

/** What the details of every kind of order have in common. */
interface OrderDetailHead {
  order_id: Numeric
  order_no: string
  addtime: string
  is_send: Numeric
  apply_delete: Numeric
  express?: string
  express_no?: string
  name: string
  mobile: string
  address?: string
  shop?: Shop | null

  /** What the goods cost, and how many pieces they are. */
  goods_price: Numeric
  num: Numeric
  express_price: Numeric
  extra_price?: Numeric
  /** The buyer's message. */
  content?: string
  pay_price: Numeric
}

interface Discounts {
  coupon_price?: Numeric
  /** Points spent, and the amount they took off. */
  integral?: { forehead_integral: Numeric; forehead: Numeric } | null
  /** The member's discount: tenths left to pay. */
  discount?: Numeric
  /** What the merchant changed about the price, in words, and by how much. */
  before_update?: string
  update_price?: Numeric
  /** The merchant's message. */
  words?: string
}

export interface OrderDetail extends OrderDetailHead, Discounts {
  type: Numeric
  status_text: string
  pay_type_text: string
  is_pay: Numeric
  is_cancel?: Numeric
  /** How far the delivery has come, in words. */
  peisong_text?: string
  is_offline: Numeric
  /** 1: delivered by the first courier service, 2: by the second. */
  is_dada?: Numeric
  dada?: DadaDelivery | null
  uu?: UuDelivery | null
  mch?: Pick<Mch, 'id' | 'name' | 'logo'> | null
  /** How many pieces were paid for with a goods card. */
  goods_card_num?: Numeric
  /** What a group's leader saves. */
  colonel?: Numeric
  goods_list: Listed<OrderDetailLine>
}

interface MsOrderLine extends Omit<OrderDetailLine, 'attr_list' | 'price'> {
  attr: Listed<OrderAttr>
  total_price: Numeric
}
/** A flash-sale order; it can be refunded while paid, not sent, and not asked for yet. */
export interface MsOrderDetail extends OrderDetailHead, Discounts {
  status_text: string
  pay_type_text?: string
  is_pay: Numeric
  is_cancel: Numeric
  order_refund_enable: Numeric
  /** 0 sent to the buyer, 2 collected in a shop. */
  offline: Numeric
  goods_list: Listed<MsOrderLine>
}

interface PtOrderLine extends Omit<OrderDetailLine, 'price'> {
  total_price: Numeric
}
export interface PtOrderDetail extends OrderDetailHead {
  status_name: string
  /** 1 and 2 the group is forming, 3 it is complete. */
  status: Numeric
  is_confirm: Numeric
  /** 1 asked for, 2 cancelled; 0 again after a refusal. */
  cancel_status: Numeric
  /** 0 sent to the buyer, 2 collected in a shop. */
  offline: Numeric
  /** The end of the group in the phone's time: year, month from 1, day, hour, minute, second. */
  limit_time_ms: Listed<number>
  /** What is left of it, to show before the first tick. */
  limit_time: LimitTime
  /** The leader's discount counts for the leader alone. */
  colonel?: Numeric
  is_colonel?: Numeric
  goods_list: Listed<PtOrderLine>
}
export interface LimitTime {
  hours: Numeric
  mins: Numeric
  secs: Numeric
}

/** The order line that an after-sale request will be about. */
export interface RefundPreview extends Omit<OrderLine, 'price'> {
  order_detail_id: Numeric
  refund_price: Numeric
}
export interface RefundRequest {
  /** 1 refund, 2 exchange. */
  type: number
  order_detail_id: Numeric
  desc: string
  pic_list: string[]
  /** The kind of the order; only a refund tells it. */
  orderType?: string
}
export interface ReturnParcel {
  order_refund_id: Numeric
  /** The carrier's name. */
  express: string
  express_no: string
  orderType: string
}
export interface RefundDetail extends RefundState, Omit<OrderLine, 'price'> {
  order_refund_id: Numeric
  /** A picture behind the state. */
  order_refund_status_bg?: string
  /** Where the goods go back to. */
  re_name: string
  re_mobile: string
  re_address: string
  /** The carriers to choose from, and how the buyer sent the goods. */
  express_list: Listed<{ name: string }>
  express?: string
  express_no?: string
  refund_desc: string
  refund_pic_list: Listed<string>
}

/** An order line to be reviewed; all that the server tells of it is sent back with the review. */
export interface CommentLine extends OrderLine {
  order_detail_id: Numeric
}
export interface LineReview extends CommentLine {
  /** 3 good, 2 neutral, 1 bad. */
  score: number
  content: string
  pic_list: object[]
  uploaded_pic_list: string[]
}

/** A goods that waits for its review. */
export interface WaitingReview extends OrderLine {
  order_id: Numeric
  mch_name: string
}
/** A review that the buyer has written. */
export interface WrittenReview {
  avatar_url: string
  nickname: string
  attr?: OrderAttr
  content: string
  pic_list: Listed<string>
  goods_id: Numeric
  goods_pic: string
  goods_name: string
  price: Numeric
}
export interface Reviews extends Rows<WaitingReview | WrittenReview> {
  not_evaluate_num: Numeric
  all_evaluate_num: Numeric
}

export interface ParcelStep {
  content: string
  datetime: string
}
export interface Logistics {
  goods_pic: string
  status_text: string
  express: string
  express_no: string
  /** Newest first. */
  list?: Listed<ParcelStep>
}
