import { get, getDone, type Numeric } from '../entry'

/** What a merchant wants to have paid out. */
export interface MchCashRow {
  id: Numeric
  logo: string
  /** Who, and by which way. */
  name: string
  money: Numeric
  /** What is to be paid. */
  cash_price: Numeric
}

/** Withdrawals; `type` 1 is what merchants earned. */
export const cash = {
  /** `status`: 0 waits, 1 was paid out. */
  list: get<{ page: number; type: number; status: number; keyword: string }, { list: MchCashRow[] }>(
    '/admin/cash/list',
  ),
  /** `status`: 1 pays out, 2 refuses. */
  review: getDone<{ id: Numeric; type: number; content: string; status: number }>(
    '/admin/cash/review',
    'withdrawal',
  ),
}
