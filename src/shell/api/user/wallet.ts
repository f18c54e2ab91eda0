import type { User } from '.'
import { get, getDone, keyed, post, postDone, type Listed, type Numeric, type PageParams } from '../entry'
import type { PayData } from '../records/checkout'

interface AccountRow {
  content: string
  addtime: string
  /** 1: it came in. */
  type: Numeric
  price: Numeric
}

interface AccountMonth {
  month: Numeric
  is_active: boolean | Numeric
  name_cn: string
  name_en: string
}
export interface AccountYear {
  year: Numeric
  is_active: boolean | Numeric
  month_list: Listed<AccountMonth>
}
interface OfMonth {
  year: Numeric
  month: Numeric
}
/** What was spent from the balance in a month, and how that compares with the month before. */
export interface MonthFigures {
  daily_avg: Numeric
  month_count: Numeric
  up_rate: string
}

export interface MemberRight {
  icon: string
  name: string
  content: string
}
/** A level that can be bought. */
export interface MemberLevel {
  id: Numeric
  name: string
  price: Numeric
  pic_url: string
  desc: string
}
/** One of both fields says which way it is: the word that is sent, or its code. */
export interface MemberPayType {
  name: string
  pay_type?: string | null
  payment?: Numeric
}
export interface MemberPage {
  user_info: Pick<User, 'nickname' | 'avatar_url' | 'level_name'>
  /** The level that the member has, with its rights as a text and as a grid. */
  now_level: { name: string; detail: string; right_list: Listed<MemberRight[]> } | null
  /** `buy_price` is what it costs from the level that the member has. */
  next_level: (MemberLevel & { buy_price: Numeric }) | null
  /** The levels above, the next one first. */
  list: Listed<MemberLevel>
  percent: Numeric
  /** What the member has spent, and what is missing to the next level. */
  order_money: Numeric
  s_money: Numeric
  money: Numeric
  /** Without it there is WeChat Pay. */
  pay_type_list?: Listed<MemberPayType>
}

interface OfCard {
  user_card_id: Numeric
}
export interface UserCard {
  id: Numeric
  pic_url: string
  name: string
  /** 0: not used yet. */
  is_use: Numeric
  clerk_time: string
}
interface UserCardDetail {
  card_name: string
  pic_url: string
  is_use: Numeric
  content: string
}

/** A member's money, level and cards. */
export const wallet = {
  account: get<object, { money: Numeric }>('/user/account'),
  account_log: get<PageParams & { year: Numeric; month: Numeric }, { list: AccountRow[] }>(
    '/user/account-log',
  ),
  account_months: get<
    object,
    { year_list: Listed<AccountYear>; current_year: Numeric; current_month: Numeric }
  >('/user/account-months'),
  account_month: get<OfMonth, MonthFigures>('/user/account-month'),

  member: post<object, MemberPage>('/user/member'),
  /** Buys a level and all below it: from the balance at once, otherwise with the pay data that it answers. */
  wx_submit_member: keyed(
    postDone<{ level_id: Numeric; pay_type: string }, PayData | null>(
      '/user/wx-submit-member',
      'money',
      'level',
    ),
  ),

  /** `status`: 1 not used yet, 2 used. */
  card_list: get<PageParams & { status: Numeric }, { list: UserCard[] }>('/user/card-list'),
  card_qrcode: get<OfCard, { url: string }>('/user/card-qrcode'),
  card_detail: get<OfCard, UserCardDetail>('/user/card-detail'),
  /** The shop's keeper has seen the card. */
  card_use: keyed(getDone<OfCard>('/user/card-use', 'card')),
}
