import { get, getDone, keyed, postDone, type Listed, type Numeric } from '../entry'
import type { CashFilters, CashRequest, CashRows, CashSettings, ShopCashSettings } from '../records/cash'

/** How the mall runs its distribution. */
export interface ShareSetting {
  /** How many levels earn; 0: there is no distribution; 4: only a distributor's own orders earn. */
  level: Numeric
  /** How members become distributors: 0 by a tap, and the mall decides; 1 by a form; 2 by a tap, at once. */
  share_condition?: Numeric
  /** The agreement, and the instructions for distributors. */
  agree?: string
  content?: string
  first_name?: string
  second_name?: string
  third_name?: string
  /** The least that can be withdrawn. */
  min_money?: Numeric
}

type Word =
  | 'already_presented'
  | 'can_be_presented'
  | 'cash'
  | 'cash_money'
  | 'cash_type'
  | 'order_money_un'
  | 'parent_name'
  | 'share_name'
  | 'un_pay'
  | 'user_instructions'
export type ShareMenu = 'cash' | 'money' | 'order' | 'poster' | 'team'
/** What the mall calls all this. */
export interface ShareWording {
  words?: Partial<Record<Word, { name: string }>>
  menus?: Partial<Record<ShareMenu, { name: string; icon: string }>>
}

/** Commission: all that was earned, what can be withdrawn, what has been, and what waits for its payment. */
export interface Commission {
  total_price: Numeric
  price: Numeric
  cash_price: Numeric
  un_pay: Numeric
}
export interface ShareInfo {
  custom: ShareWording
  price?: Partial<Commission> | null
  /** From orders: all of it, and what is still expected. */
  order_money: Numeric
  order_money_un: Numeric
  team_count: Numeric
}

export interface TeamMember {
  id: Numeric
  avatar_url: string
  nickname: string
  /** Who brought them. */
  parent: string
  child_count: Numeric
  /** What they have spent, with how many orders. */
  price: Numeric
  order_count: Numeric
}
interface Team {
  list: TeamMember[]
  first_count: Numeric
  second_count: Numeric
  third_count: Numeric
}

/** An order that earns commission. */
export interface ShareOrderRow {
  order_no: string
  status: string
  /** Who bought it, and how that member came to the team. */
  avatar_url: string
  nickname: string
  share_status: string
  share_money: Numeric
  /** 1: earned; until then it is expected. */
  is_settled: Numeric
  goods_list: Listed<{ goods_pic: string; name: string; num: Numeric }>
}

interface ByStatus {
  page: number
  status: Numeric
}

/** What distributors earn. */
export const distribution = {
  /** What the user is: 0 no distributor, 1 one, 2 waits for the mall's answer. */
  get_status: getDone<object, Numeric>('/share/get-status'),
  apply_form: postDone<{ name: string; mobile: string; agree: 0 | 1; form_id: string }>('/share/apply-form'),

  /** Who is no distributor is told with a refusal what they are. */
  get_info: get<object, ShareInfo>('/share/get-info'),
  setting: get<object, ShareSetting | { share_setting: ShareSetting }>('/share/setting'),
  get_commission: get<object, Pick<ShareInfo, 'price'>>('/share/get-commission'),
  /** `status` is the level, from 1 on. */
  team: get<ByStatus, Team>('/share/team'),
  /** `status`: -1 all, 0 to be paid, 1 paid, 2 received. */
  get_order: get<ByStatus, ShareOrderRow[]>('/share/get-order'),

  get_cash_info: get<object, CashSettings>('/share/get-cash-info'),
  /** The same for a pick-up point. */
  get_price: get<object, ShopCashSettings>('/share/get-price'),
  cash: keyed(postDone<CashRequest>('/share/cash', 'commission')),
  cash_detail: get<CashFilters & { is_shop?: Numeric }, CashRows>('/share/cash-detail'),
}
