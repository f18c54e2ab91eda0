import { get, type Numeric } from './entry'

/** A goods of the hourly sale. */
export interface SlotGoods {
  id: Numeric
  cover_pic: string
  name?: string
  price: Numeric
  original_price: Numeric
}

export const miaosha = {
  /** The goods of the running hour, and the start of the next one in seconds since 1970. */
  current_slot: get<{ num: Numeric }, { goods_list: SlotGoods[]; next?: number }>('/miaosha/current-slot'),
}
