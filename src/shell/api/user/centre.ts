import type { User } from '.'
import type { ShopSettings } from '../default'
import { get, getDone, getLists, type Listed, type Numeric, type Rows } from '../entry'
import type { GoodsSummary } from '../records/goods'
import type { ListedTopic } from '../topic'

/** An entry of the member centre's menu. */
export interface MenuEntry {
  /** What it is for; some ids have rules of their own. */
  id: string
  /** "navigate" is a link, "wxapp" does nothing here, "contact" and "clear_cache" are actions. */
  open_type: 'navigate' | 'tel' | 'wxapp' | 'clear_cache' | 'contact'
  icon: string
  name: string
  /** What it is called while the member doesn't have the role that it is for. */
  name_1?: string
  /** Where a link leads. */
  new_url?: string
  url?: string
  tel?: Numeric
}

/** What the mall says at the foot of the member centre. */
export interface Copyright {
  icon?: string
  text?: string
  /** "link": picture and text lead somewhere. */
  type?: string
  url?: string
  text_url?: string
  /** 1: a tap on the whole calls. */
  is_phone?: Numeric
  phone?: Numeric
}

export type OrderStatus = 'status_0' | 'status_1' | 'status_2' | 'status_3' | 'status_4'

export interface MemberCentre {
  /** The user's record, without the login. */
  user_info: Omit<User, 'access_token'>
  /** Which parts there are: the wallet strip, the menu. */
  wallet: { is_wallet: Numeric; is_menu: Numeric }
  /** What points and balance are called. */
  wallets?: Partial<Record<'status_0' | 'status_1', { text: string }>>
  orders?: Partial<Record<OrderStatus, { icon: string; text: string }>>
  order_count?: Partial<Record<OrderStatus, Numeric>>
  setting?: { is_order: Numeric }
  /** `menu` 0: an entry per row, otherwise four. */
  styles: { menu: Numeric }
  menus: Listed<MenuEntry>
  share_setting: ShopSettings['share_setting']
  copyright?: Copyright
  contact_tel: string
  /** Where it is set, the header has no frame. */
  user_center_bg: string
  coupon_num: Numeric
  favorite_goods_num: Numeric
}

type FavoriteTopic = Omit<ListedTopic, 'layout'>

/** A goods or a merchant's shop that somebody looked at; `log_id` is the visit. */
export interface BrowsedGoods {
  id: Numeric
  log_id: Numeric
  name: string
  pic_url: string
  price: Numeric
}
export interface BrowsedShop {
  id: Numeric
  log_id: Numeric
  name: string
  logo: string
  sale_num: Numeric
}

/** The member centre, and all that a member has. */
export const centre = {
  index: get<object, MemberCentre>('/user/index'),

  favorite_list: get<{ page: number }, Rows<GoodsSummary>>('/user/favorite-list'),
  topic_favorite_list: get<{ page: number }, Rows<FavoriteTopic>>('/user/topic-favorite-list'),

  /** What was looked at on a day, written as 2026-1-31; the empty text is today. */
  browse_list: getLists<{ day: string }, { list: Listed<BrowsedGoods>; re_shop_arr: Listed<BrowsedShop> }>(
    '/user/browse-list',
  ),
  /** Forgets visits to goods, by their `log_id`, joined with commas. */
  del_browse_goods: getDone<{ list: string }>('/user/del-browse-goods'),
  del_browse_shop: getDone<{ id: Numeric }>('/user/del-browse-shop'),
}
