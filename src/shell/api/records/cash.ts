import type { Listed, Numeric, Rows } from '../entry'

/** Money that people have paid out of what they earned. */

/** A way to get it. The mall knows it by its position in the list, whatever its id. */
export interface CashWay {
  id: Numeric
  name: string
  icon: string
  /** 0: not offered now. */
  is_show?: Numeric | boolean
}
/** The ways by their positions: a list, or a record where some are missing. */
export type CashWays<Way = CashWay> = Listed<Way>

export interface Payee {
  name: string
  /** The account, whatever it is called: of a wallet or a bank card. */
  mobile: string
  bank_name: string
}

export interface CashSettings {
  /** What may be withdrawn now, and what of it today; -1 without a limit for the day. */
  price: Numeric
  cash_max_day: Numeric | false | null
  min_money?: Numeric
  pay_type_list: CashWays
  /** What the mall says of its service charge. */
  service_content?: string
  cash_service_charge?: Numeric
}
export interface ShopCashSettings extends CashSettings {
  shop_setting?: { min_money?: Numeric }
  /** The last request, to be repeated. */
  cash_last?: (Payee & { pay_type: Numeric }) | null
}

export interface CashRequest extends Payee {
  cash: number
  /** The position of the way. */
  pay_type: number
  scene: string
  /** What a pick-up point has earned. */
  is_shop?: 1
}

interface CashRow {
  id: Numeric
  cash: Numeric
  addtime: string
  /** In words. */
  status?: string | null
}
export interface CashFilters {
  page: number
  /** -1 all, 0 waits for its review, 1 for the payment, 2 paid, 3 refused. */
  status: Numeric
}
export type CashRows = Rows<CashRow>
