import { get, post, type Listed, type Numeric } from '../entry'

/** How the mall sells in a period. */
export interface SalesFigures {
  pay_num: Numeric
  pay_price: Numeric
  wait_pay_num: Numeric
  wait_send_num: Numeric
  /** Orders with an open after-sale request. */
  pro_order: Numeric
}
/** How much waits for those who manage the mall. */
export interface NewCounts {
  order_num: Numeric
  review_num: Numeric
  cash_num: Numeric
}
/** What can be seen of the sales over time; also the key of its number in each point. */
export type Measure = 'total_pay_price' | 'order_num' | 'user_num' | 'goods_num'
export interface SalesPoint extends Record<Measure, Numeric> {
  /** A date with "-" between its parts, or the hour of a single day. */
  time: string
}
interface Period {
  /** Days as "2026-03-5"; the empty text is the beginning of all. */
  date_start?: string
  date_end: string
}

export const dashboard = {
  /** Answers everybody; `is_admin` says who manages the mall. */
  check: get<object, { user_info: { nickname: string; avatar_url: string; is_admin: Numeric } }>(
    '/admin/index/check',
  ),
  index: post<Period & { sign: '' }, { all_data: SalesFigures; new_msg_num: NewCounts }>(
    '/admin/index/index',
  ),
  chart: post<Period & { sign: Measure }, { list: Listed<SalesPoint> }>('/admin/index/chart'),
}
