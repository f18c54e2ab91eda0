import { get, getDone, keyed, post, postDone, type Listed, type Numeric, type PageParams } from '../entry'
import type { CashFilters, CashRows, CashWays, Payee } from '../records/cash'
import type { OrderRow } from '../records/orders'
import type { LiveCat, LiveRoom } from './rooms'

/** Who a member proves to be. */
export interface RealNameRecord {
  real_name: string
  real_code: string
  /** Pictures of the identity card's two sides. */
  real_just_pic: string
  real_back_pic: string
  /** 0 or missing: nothing sent yet, 1 proved, 2 waits for its review, 3 refused. */
  is_real?: Numeric
}
interface LiveSettings {
  /** 1: only who has proved their identity may apply. */
  is_real: Numeric
}

export interface LiveApplication {
  /** The anchor's name; `nickname` is that in the identity card. */
  name: string
  nickname: string
  mobile: string
  desc: string
  cat_id?: Numeric
  /** 0 waits for its review, 1 admitted, 2 refused, with what the reviewer says to it. */
  status?: Numeric | null
  status_desc?: string
}

interface AnchorInfo {
  id: Numeric
  avatar_url: string
  user_nickname: string
  room_num: Numeric
  follow_num: Numeric
  good_num: Numeric
  look_num: Numeric
  /** What was sold in the anchor's rooms. */
  order?: { count: Numeric; price: Numeric } | null
  /** The commission that can be paid out. */
  live_price: Numeric
}

/** A room as its anchor sees it: with what it has sold. Times are in seconds. */
interface AnchorRoom extends LiveRoom {
  start_time: Numeric
  price: Numeric
  order_num: Numeric
}

export interface AnchorGoodsRow {
  id: Numeric
  name: string
  pic_url: string
  price: Numeric
  /** The stock. */
  num: Numeric
  unit: string
  is_add: Numeric
  /** What the anchor earns with it. */
  reward: Numeric
}

/** What an order has brought. `is_give` 1: it has been settled. */
interface AnchorShareRow {
  user?: { nickname: string } | null
  price: Numeric
  share_price: Numeric
  desc: string
  is_give: Numeric
}
export type AnchorOrderRow = Pick<
  OrderRow,
  'goods_list' | 'mch' | 'order_id' | 'order_no' | 'status_text' | 'total_price' | 'type'
> &
  Pick<AnchorShareRow, 'is_give' | 'share_price'>

/** A way to be paid. */
interface CashMethod {
  /** "wechat", "alipay", "bank" or "balance". With other keys the first three in the list are taken to be these, in their order. */
  key: string
  name: string
  icon: string
  /** The number that the mall is told. Without one nobody can be paid this way. */
  pay_type: Numeric
}
interface AnchorCashInfo {
  live_price: Numeric
  /** -1 without a limit for the day. */
  cash_max_day: Numeric | false | null
  min_cash_price: Numeric
  /** In percent: 0.6 is shown as "0.6%". */
  cash_service_charge: Numeric
  cash_method: CashWays<CashMethod>
}

interface OfAnchor extends PageParams {
  anchor_id: Numeric
}
type OneGoods = Record<'anchor_id' | 'goods_id', Numeric>

export const anchor = {
  /** `setting` is empty in a mall without live rooms. */
  get_config: post<object, { user?: RealNameRecord; setting?: LiveSettings | null }>('/live/get-config'),
  apply_info: get<object, { live_cat: Listed<LiveCat>; live_info?: LiveApplication | null }>(
    '/live/apply-info',
  ),
  apply: keyed(
    postDone<Record<'desc' | 'mobile' | 'name' | 'nickname', string> & { cat_id: Numeric }>(
      '/live/apply',
      'anchor',
    ),
  ),
  submit_real: keyed(getDone<Omit<RealNameRecord, 'is_real'>>('/live/submit-real', 'anchor')),

  get_anchor_info: post<object, AnchorInfo>('/live/get-anchor-info'),
  anchor_rooms: get<OfAnchor, { list: AnchorRoom[] }>('/live/anchor-rooms'),
  /** `type` 0: the anchor's goods; 1: what `keyword` finds in the mall. */
  anchor_goods: get<OfAnchor & { type: Numeric; keyword: string }, { list: AnchorGoodsRow[] }>(
    '/live/anchor-goods',
  ),
  add_goods: getDone<OneGoods>('/live/add-goods', 'anchor'),
  del_goods: getDone<OneGoods>('/live/del-goods', 'anchor'),
  /** `status`: -1 all, 0 expected, 1 settled. */
  get_share_list: get<OfAnchor & { status: Numeric }, { list: AnchorShareRow[] }>('/live/get-share-list'),
  /** `status`: 0 to be paid, 1 to be sent, 2 on its way, 3 received. */
  anchor_orders: get<OfAnchor & { status: Numeric }, { list: AnchorOrderRow[] }>('/live/anchor-orders'),

  get_cash_info: get<object, AnchorCashInfo>('/live/get-cash-info'),
  /** `cash` as it was typed. */
  cash: keyed(postDone<Payee & { cash: string; pay_type: Numeric }>('/live/cash', 'anchor', 'money')),
  cash_detail: get<CashFilters, CashRows>('/live/cash-detail'),
}
