import type { Listed, Numeric } from '../entry'
import type { PayType, PickupPoint, PreviewLine, SendType } from './checkout'
import type { Address, AttrGroup, GoodsComment } from './common'
import type { GoodsDetail } from './goods'
import type { OrderRow } from './orders'
import type { LinkedPicture } from './page'

/**
 * Group buying. A goods has a group size of its own and perhaps others, each with an id and a price; id 0 is its own.
 * A group is called by the id of the order that leads it.
 */

/** A moment as year, month from 1, day, hour, minute and second, in the phone's own time. */
export type TimeParts = Listed<number>

/** A goods in the lists of group buying. */
export interface GroupGoodsRow {
  id: Numeric
  name: string
  cover_pic: string
  /** In a group, and without one. */
  price: Numeric
  original_price: Numeric
  virtual_sales: Numeric
  /** Percent of the price for members of a full group who don't win the goods. */
  subsidy_num: Numeric
}
export interface FoundGroupGoods extends GroupGoodsRow {
  /** Who waits in its open groups. */
  groupList: Listed<{ avatar_url: string }>
}

export interface GroupHome {
  /** Some malls call them "cat", as they do among the bookings. */
  cat_list?: Listed<{ id: Numeric; name: string }>
  cat?: Listed<{ id: Numeric; name: string }>
  banner: Listed<{ pic_url: string; page_url: string }>
  ad: Listed<LinkedPicture>
  /** The first rows, and the page that follows them. */
  goods: { list: Listed<GroupGoodsRow>; page: Numeric }
}

/** A goods as its group-buy screen shows it; `price` and `group_price` are those of a group. */
export interface GroupGoods extends GoodsDetail {
  /** What some malls call `sales`, as in the lists. */
  virtual_sales?: Numeric
  group_num: Numeric
  /** How many members of a full group win the goods, 0 for all. */
  success_num: Numeric
  subsidy_num: Numeric
  /** 1: it can be bought alone, for `single_price`. */
  is_only: Numeric
  single_price: Numeric
  group_price: Numeric
  /** 1 and 3 sent, 2 collected in a shop. */
  deliver_type: Numeric
}
interface GroupSize {
  id: Numeric
  group_num: Numeric
  checked?: boolean
}
export interface GroupSizes {
  attr_group_name?: string
  attr_list: Listed<GroupSize>
}
export interface OpenGroup {
  id: Numeric
  avatar_url: string
  nickname: string
  /** How many are still missing. */
  surplus: Numeric
  limit_time_ms: TimeParts
}
export interface GroupGoodsAnswer {
  info: Omit<GroupGoods, 'attr_group_list' | 'pic_list'> & { pic_list: Listed<string> }
  attr_group_list: AttrGroup[]
  attr_group_num: GroupSizes
  group_list: Listed<OpenGroup>
  /** The article that explains group buying. */
  group_rule_id?: Numeric
  comment_num: Numeric
}

export type GroupComment = GoodsComment & { id: Numeric }

export interface GroupInfo {
  oid: Numeric
  goods: Pick<
    GroupGoods,
    | 'id'
    | 'name'
    | 'price'
    | 'original_price'
    | 'group_num'
    | 'num'
    | 'use_attr'
    | 'deliver_type'
    | 'one_buy_limit'
    | 'attr_pic'
  > & {
    cover_pic: string
    /** The size that was chosen for this group. */
    class_group: Numeric
  }
  attr_group_list: AttrGroup[]
  /** The seats, the leader's first; 0 in a free one. */
  groupList: Listed<{ avatar_url: string | 0 }>
  surplus: Numeric
  limit_time_ms: TimeParts
  /** 0 open, 1 failed, 2 complete. */
  groupFail: Numeric
  in_group: Numeric
  goods_list: GroupGoodsRow[]
  group_rule_id?: Numeric
}

/** Opens a group, joins the one of `parent_id`, or buys alone. */
export type GroupBuyType = 'GROUP_BUY' | 'GROUP_BUY_C' | 'ONLY_BUY'

export interface GroupPreview {
  /** The request as the mall understood it; it goes back with the order. */
  goods_info: object
  /** The last line has the amount of all goods. The goods themselves are those of `goods_list`, where there is one. */
  list: Listed<PreviewLine>
  goods_list?: Listed<PreviewLine>
  /** The same, where no line has it. */
  level_price?: Numeric
  total_price?: Numeric
  /** What comes off for the group's leader. */
  colonel: Numeric
  express_price: Numeric
  address?: Address | null
  /** Who collects the goods, as the mall suggests it. */
  name?: string
  mobile?: string
  shop?: PickupPoint | null
  shop_list: Listed<PickupPoint>
  send_type: Listed<SendType> | Numeric
  pay_type_list: Listed<PayType>
}
/** What the checkout posts; of an order that exists it only tells the way of paying, and the type. */
export interface GroupOrderForm {
  payment: number
  type?: GroupBuyType
  parent_id?: Numeric
  goods_info?: object
  /** 1 sent, 2 collected in a shop. */
  offline?: 1 | 2
  address_id?: Numeric
  address_name?: string
  address_mobile?: string
  shop_id?: Numeric
  content?: string
  order_origin?: number
}

type Shared = 'order_id' | 'order_no' | 'mch' | 'status_text' | 'goods_list' | 'total_price'
type Flags = 'is_send' | 'is_confirm' | 'is_comment' | 'is_cancel' | 'apply_delete'

export interface PtOrderRow extends Pick<OrderRow, Shared | Flags> {
  /** 1 to be paid, 2 forming, 3 complete, also what was bought alone, 4 failed. */
  status: Numeric
  /** 1: it has a seat in a group. */
  is_group: Numeric
  surplus: Numeric
  /** 1: an open order shows the time that is left to pay it. */
  count_down: Numeric
  limit_time_ms?: TimeParts
  /** 2: collected in a shop. */
  offline: Numeric
}
