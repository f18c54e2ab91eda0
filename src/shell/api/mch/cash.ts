import { get, keyed, postDone, type Numeric, type PageParams, type Rows } from '../entry'
import type { CashRequest, CashSettings } from '../records/cash'

/** What a merchant has, and what is still to come. */
interface MchAccount {
  money: Numeric | null
  /** The picture behind the balance. */
  pic_url: string
  unsettled?: Numeric | null
  settled?: Numeric | null
  /** What the mall keeps of each payment, in words. */
  desc: string | null
}

/** What an order brings its merchant. */
interface Settlement {
  id: Numeric
  status_text: string
  price: Numeric | null
  order_no: string | null
  goods_name: string | null
}

interface MchCashRow {
  id: Numeric
  money: Numeric | null
  addtime: string
  /** 0 until the money is paid, 1 paid, otherwise refused. */
  status?: Numeric | null
}

/** What a merchant earned, and has paid out. */
export const cash = {
  get_cash_info: get<object, CashSettings>('/mch/cash/get-cash-info'),
  submit: keyed(postDone<CashRequest>('/mch/cash/submit', 'money')),
  account: get<object, MchAccount>('/mch/cash/account'),
  /** `settle_type`: 0 paid and not received yet, 1 settled. */
  settle_list: get<PageParams & { settle_type?: Numeric }, Rows<Settlement>>('/mch/cash/settle-list'),
  cash_log: get<PageParams & { year: string; month: string }, Rows<MchCashRow>>('/mch/cash/cash-log'),
}
