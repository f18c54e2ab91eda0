import { get, getLists, type Listed, type Numeric } from './entry'

export interface VerifyCard {
  /** The sale that it came with, sent as `sale_id`. */
  id: Numeric
  pic_url: string
  name: string
  left_num: Numeric
  valid_time: string
  /** Of a card that can't be used any more: 1 all used, 2 expired. */
  status: Numeric
  /** When that happened. */
  end_time: string
}
export interface VerifySale {
  sale_time: string
  valid_time: string
  name: string
  /** Uses in all. */
  num: Numeric
}
export interface VerifyUse {
  addtime: string
  shop_name: string
}

/** Cards that are used at the counter, a number of times. */
export const verify_card = {
  /** `status` 0: those that can be used, 1: those that can't any more. */
  list: getLists<{ status: 0 | 1 }, { num: Numeric; list: Listed<VerifyCard> }>('/verify-card/list'),
  card: get<{ sale_id: Numeric }, Pick<VerifyCard, 'id' | 'pic_url' | 'name'>>('/verify-card/card'),
  log: get<{ sale_id: Numeric }, { sale_info: VerifySale; log_list: Listed<VerifyUse> }>('/verify-card/log'),
}
