import { get, getDone, getLists, type Listed, type Numeric, type PageParams, type Rows } from '../entry'
import type { Shop } from '../records/common'

/** Empty texts stand for a position that is not known. */
interface Position {
  longitude: Numeric
  latitude: Numeric
}
/** A mall store, as people choose one. */
export interface StoreRecord {
  id: Numeric
  name: string
}
export interface ShopDetail extends Shop {
  pic_list: Listed<string>
  /** HTML. */
  content: string
}

/** Mall stores, and the shops where goods are collected. */
export const stores = {
  /** The parts of a position's address stand beside `code`, in the order in which they are read. */
  get_location: getDone<Position, null, { province: string; city: string; district: string; street: string }>(
    '/default/get-location',
  ),

  /** The mall store nearest to a position; without one the mall's first. */
  shortest_store: get<Position, { store: StoreRecord }>('/default/shortest-store'),
  store_list: getLists<Position & { keyword: string }, { list: Listed<StoreRecord> }>('/default/store-list'),
  pickup_list: get<Position & PageParams & { keyword: string }, Rows<Shop>>('/default/pickup-list'),
  shop_list: get<Position & PageParams & { keyword?: string }, { list: Shop[] }>('/default/shop-list'),
  shop_detail: get<{ shop_id: Numeric }, { shop: ShopDetail }>('/default/shop-detail'),
}
