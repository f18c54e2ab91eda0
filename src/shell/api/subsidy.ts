import { get, keyed, postDone, type Numeric } from './entry'
import type { CashFilters, CashRows, CashSettings } from './records/cash'

interface SubsidyEntry {
  id: Numeric
  /** What it is to the screen of one movement. */
  order_type: Numeric
  content: string
  addtime: string
  /** With its sign. */
  subsidy: Numeric
  /** 0: it was spent. */
  type: Numeric
}

/** The subsidy account. */
export const subsidy = {
  account: get<object, { subsidy: Numeric; setting: { pic_url?: string } }>('/subsidy/account'),
  list: get<{ page: number }, { list: SubsidyEntry[] }>('/subsidy/list'),
  cash_detail: get<CashFilters, CashRows>('/subsidy/cash-detail'),
  user: {
    get_cash_info: get<object, Pick<CashSettings, 'pay_type_list' | 'price'>>('/subsidy/user/get-cash-info'),
    /** The same as other requests, under names of its own. */
    cash: keyed(
      postDone<{
        cash_val: number
        nickname: string
        account: string
        bank_name: string
        type: number
        scene: string
        form_id: ''
      }>('/subsidy/user/cash', 'subsidy'),
    ),
  },
}
