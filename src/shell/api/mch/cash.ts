import { get, keyed, postDone } from '../entry'
import type { CashRequest, CashSettings } from '../records/cash'

/** What a merchant earned, and has paid out. */
export const cash = {
  get_cash_info: get<object, CashSettings>('/mch/cash/get-cash-info'),
  submit: keyed(postDone<CashRequest>('/mch/cash/submit', 'money')),
}
