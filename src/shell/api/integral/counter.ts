import { get, getDone, type Listed, type Numeric } from '../entry'
import type { Shop } from '../records/common'
import type { OrderAttr } from '../records/orders'

/** A points order at the shop's counter. */
export interface CounterOrder {
  order_id: Numeric
  order_no: string
  addtime: string
  /** 0 sent to the buyer, 2 collected in a shop. */
  offline: Numeric
  /** 0: it has an address to be shown. */
  is_offline: Numeric
  is_confirm: Numeric
  name: string
  mobile: string
  address?: string
  shop?: Shop | null
  /** The points, and the money beside them. */
  integral: Numeric
  total_price: Numeric
  express_price: Numeric
  detail: { num: Numeric }
  goods: { pic: string; goods_name: string; attr: Listed<OrderAttr> }
}

/** Points orders that are collected, as the clerk and their buyers see them. */
export const counter = {
  /** `id` is the order's number or its id. */
  detail: get<{ id: Numeric; type: string }, CounterOrder>('/integral/order/detail'),
  clerk: getDone<{ order_id: Numeric }>('/integral/order/clerk', 'order'),
}
