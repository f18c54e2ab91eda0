import type { Numeric } from '../entry'
import type { Attr } from './common'

/** A prize that the user has won in a game. */
export interface WonPrize {
  id: Numeric
  name: string
  create_time: string
  /** How far it is; the games count differently. */
  status: Numeric
  /** 4: a goods, which is claimed through the checkout. Everything else has been credited. */
  type: Numeric
  goods_id?: Numeric
  attr?: Attr[] | string
}
