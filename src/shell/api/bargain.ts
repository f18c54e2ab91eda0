import { get, post, type Listed, type Numeric, type PageParams, type Rows } from './entry'

/** Somebody who cut a price. */
export interface BargainCut {
  avatar: string
  nickname: string
  /** The amount, in yuan. */
  price: Numeric
  /** The same in words. */
  content: string
}

export interface BargainBanner {
  pic_url: string
  /** 1: leads to `page_url`, a path of the app. */
  type: Numeric
  page_url?: string
}
export interface BargainGoodsRow {
  goods_id: Numeric
  pic_url: string
  name: string
  /** Some of those who take part, and how many they are. */
  user_list: Listed<{ avatar: string }>
  user_num: Numeric
  /** 0: nobody can begin now. */
  is_open: Numeric
  original_price: Numeric
  min_price: Numeric
}

/** A goods whose price can be cut. Times are in seconds from now. */
export interface BargainGoods {
  id: Numeric
  name: string
  pic_list?: Listed<{ pic_url: string }>
  /** The stock. */
  num: Numeric
  /** The price before cutting, and the least that it can become. */
  original_price: Numeric
  min_price: Numeric
  /** How many people took part. */
  user_num: Numeric
  /** From when to when, and how it goes. */
  time_text: string
  rule_text: string
  detail: string
  goods_share_title?: string
  goods_share_desc?: string
  goods_share_logo?: string
  /** Until the time for cutting ends, and until it begins. */
  reset_time: Numeric
  foreshow_time: Numeric
}
/** A step of the way to the lowest price. */
export interface BargainStep {
  pic_url: string
  name?: string
}
/** What a member has begun with a goods. */
export interface OwnBargain {
  order_id: Numeric
  price: Numeric
  /** How far the price has been cut, in percent. */
  money_per: Numeric
  /** A page of the cuts. */
  bargain_info: BargainCut[]
}

/** 0 running, 1 succeeded, 2 failed. */
type BargainStatus = Numeric

/** A bargain, as everybody sees it who was invited. */
export interface BargainOrder {
  bargain_info: BargainCut[]
  order_user_avatar: string
  order_user_name: string
  content: string
  is_owner: Numeric | boolean
  mch_id: Numeric
  goods_id: Numeric
  goods_name: string
  cover_pic: string
  share_title: string
  original_price: Numeric
  min_price: Numeric
  price: Numeric
  /** What has been cut so far. */
  money: Numeric
  /** How far the price has been cut; at 600 the bar is full. */
  money_per: Numeric
  money_per_t: Numeric
  /** Seconds left. */
  reset_time: Numeric
  status: BargainStatus
}

/** One of the member's own bargains. */
export interface BargainOrderRow {
  order_id: Numeric
  goods_pic: string
  goods_name: string
  /** Seconds left. */
  reset_time: Numeric
  min_price: Numeric
  /** What is still to be cut; 0 at the lowest price. */
  left_price: Numeric
  status: BargainStatus
  /** How it ended. */
  content: string
}

/** Bargains: friends cut a price. */
export const bargain = {
  index: get<
    { mch_id: Numeric } & PageParams,
    { banner_list: BargainBanner[]; goods_list: BargainGoodsRow[] }
  >('/bargain/index'),
  goods: get<
    { goods_id: Numeric } & PageParams,
    { goods: BargainGoods; flow: Listed<BargainStep>; bargain_info?: OwnBargain | null }
  >('/bargain/goods'),
  /** Further cuts of the member's bargain on a goods, with its state. */
  goods_user: get<{ goods_id: Numeric } & PageParams, { bargain_info?: OwnBargain | null }>(
    '/bargain/goods-user',
  ),
  start: post<{ goods_id: Numeric }, { order_id: Numeric }>('/bargain/start', 'bargain'),

  /** Cuts the price, once for each visitor. */
  help: get<{ order_id: Numeric }, { bargain_status: Numeric | boolean; bargain_price?: Numeric } | null>(
    '/bargain/help',
    'bargain',
  ),
  activity: get<{ order_id: Numeric } & PageParams, BargainOrder>('/bargain/activity'),
  order_list: get<{ status: Numeric } & PageParams, Rows<BargainOrderRow>>('/bargain/order-list'),
  setting: get<object, { content: string }>('/bargain/setting'),
}
