import { get, keyed, postDone, type Listed, type Numeric } from '../entry'

/** A member, and what they have. */
export interface UserRow {
  id: Numeric
  avatar_url: string
  nickname: string
  integral: Numeric
  money: Numeric
  coupon_count: Numeric
  order_count: Numeric
}
/** Who verifies orders and cards in a pick-up shop, and how much that was so far. */
export interface ClerkRow {
  id: Numeric
  user_id: Numeric
  avatar_url: string
  nickname: string
  /** Empty for who has no shop. */
  shop_name: string
  order_count: Numeric
  total_price: Numeric
  card_count: Numeric
}
interface Found {
  page: number
  /** Always empty: everybody. */
  status: string
  keyword: string
}
/** `type`: 1 adds, 0 takes away. Amounts go as they were typed. */
interface Change {
  user_id: Numeric
  type: number
}

export const user = {
  user: get<Found, { list: UserRow[] }>('/admin/user/user'),
  shop_user: get<Found, { list: ClerkRow[]; shop_list: Listed<{ id: Numeric; name: string }> }>(
    '/admin/user/shop-user',
  ),
  integral: keyed(postDone<Change & { num: string }>('/admin/user/integral', 'points')),
  balance: keyed(postDone<Change & { price: string }>('/admin/user/balance', 'money')),
  /** Gives a clerk a shop; `shop_id` 0 takes it away. */
  bind: postDone<{ id: Numeric; shop_id: Numeric; user_id?: Numeric }>('/admin/user/bind', 'shop'),
}
