import { get, keyed, post, type Listed, type Numeric, type Rows } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'
import type { Attr } from './records/common'
import type { BannerSlide } from './records/page'

/** What can be won. */
export interface Gift {
  name: string
  cover_pic: string
  original_price: Numeric
}
export interface LotteryRecord {
  id: Numeric
  gift?: Gift | null
  /** How many take part. */
  num: Numeric
  /** How many prizes there are. */
  stock: Numeric
  /** In seconds since 1970. */
  end_time: Numeric
  /** The user doesn't take part yet, and still may. */
  can_join: Numeric | boolean
}

/** Somebody's entry in a lottery. */
export interface LotteryEntry {
  id: Numeric
  lottery_id: Numeric
  /** 0 before the draw, 1 not won, 2 won, 3 won and no longer to be claimed. */
  status: Numeric
  gift?: Gift | null
  lottery?: Pick<LotteryRecord, 'stock' | 'num'> | null
  lucky_code: string
  /** What there is to wait for. */
  wait_text: string
  /** How many friends have come by invitation. */
  invite_num: Numeric
  /** How many people held the codes of a lottery that has been drawn. */
  pe_num: Numeric
  /** The prize as it is ordered. */
  goods_id: Numeric
  attr: Attr[] | string
  time: string
}

interface Person {
  avatar_url: string
  nickname: string
}
interface Participant {
  user?: Person | null
  lucky_code: string
}
export interface LotteryDetail {
  /** Without an `id` there is none. */
  list: LotteryEntry
  /** How many take part, and how many codes they hold. */
  num: Numeric
  code_num: Numeric
  user_list: Participant[]
}

type CodeHolder = Participant & Pick<LotteryEntry, 'status'>
interface LuckyCodeList {
  /** The entry that won, once there is one. */
  award: CodeHolder | null
  own?: CodeHolder | null
  /** Codes for friends who came by invitation. */
  parent: (Person & { lucky_code: string })[]
  num: Numeric
}

interface LotteryPrize {
  goods: {
    id: Numeric
    name: string
    pic_list: Listed<{ pic_url: string }>
    original_price: Numeric
    detail: string
    /** How many take part. */
    num: Numeric
    can_join: Numeric | boolean
  }
  lottery: Pick<LotteryRecord, 'id' | 'end_time' | 'stock'> & { attr: Attr[] | string }
  /** Who has won this goods before, and how many codes they held. */
  lucky_list?: Listed<{ user?: Person | null; num: Numeric }>
}

/** Lotteries with lucky codes. */
export const lottery = {
  /** The venue's title, and the rules. */
  setting: get<object, { title: string; rule: string }>('/lottery/setting'),
  list: get<{ page: number }, Rows<LotteryRecord> & { banner_list: Listed<BannerSlide> }>('/lottery/list'),
  /** The prize of a lottery; `user_id` is the visitor, if they have signed in. */
  goods: get<{ id: Numeric; user_id?: Numeric; page: number }, LotteryPrize>('/lottery/goods'),
  /** An entry by its `id`, or the user's entry in a lottery, which is made where there is none. */
  detail: get<
    { id: Numeric; lottery_id: Numeric; share_user_id?: Numeric; form_id: string; page_num: number },
    LotteryDetail
  >('/lottery/detail'),
  lucky_code: get<{ id: Numeric; page?: number }, LuckyCodeList>('/lottery/lucky-code'),
  entry_list: get<{ status: Numeric; page: number }, Rows<LotteryEntry>>('/lottery/entry-list'),
  user: {
    /** More participants of the lottery that the entry is in. */
    detail: get<{ id: Numeric; page_num?: number }, { user_list: Participant[] }>('/lottery/user/detail'),
  },
  /** Orders a prize. */
  submit: keyed(post<OrderSubmitForm, OrderMade>('/lottery/submit', 'order', 'prize')),
}
