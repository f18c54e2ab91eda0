import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { CashRequest, ShopCashSettings } from '@/shell/api/records/cash'
import type { ShareSetting, ShareWording } from '@/shell/api/share/distribution'
import { request, type Arrived, type RequestOptions } from '@/shell/http'
import type { Place, ScreenName } from '@/shell/screenNames'
import { inWords } from '../shareInfo'

type Settings = Partial<ShopCashSettings> & Pick<ShopCashSettings, 'pay_type_list' | 'price'>
type Words = NonNullable<ShareWording['words']>
type Sent = Promise<Answer<null> | undefined>

/** Money that can be withdrawn: how the mall is asked for it, and what differs in the form. */
export interface CashForm {
  load: (options: Parameters<typeof inWords>[0]) => Promise<Arrived<Answer<Settings>> | undefined>
  send: (
    asked: CashRequest,
    options: Pick<RequestOptions, 'anywhere' | 'loading' | 'lost' | 'refused'>,
  ) => Sent
  /** Where the requests are listed. */
  records: Place
  /** The least amount, and the line that tells it. */
  least: (settings: Settings, share_setting: ShareSetting) => Numeric | undefined
  leastText: (least: Numeric | undefined, settings: Settings, words: Words) => string
  prompt?: (words: Words) => string
  waysTitle?: (words: Words) => string
  /** The mall explains its limit for the day. */
  explains?: boolean
  /** Ways that aren't offered now are listed all the same. */
  offersAll?: boolean
  /** Every field of the account is marked as needed. */
  marksNeeded?: boolean
  /** What the account of the first way is called, and who holds a bank card. */
  firstAccount: string
  cardHolder: string
}

const { share, subsidy, mch } = ApiTable

const inOurWords = {
  prompt: ({ cash_money }: Words) => `输入${cash_money?.name ?? '提现金额'}`,
  waysTitle: ({ cash_type }: Words) => cash_type?.name ?? '提现方式',
}
const standard = {
  leastText: (least: Numeric | undefined) => (least === undefined ? '' : `最低提现金额${least}元`),
  firstAccount: '微信号',
  cardHolder: '开户人',
}

export const cashForms = {
  /** The commission of distributors. */
  Cash: {
    ...standard,
    ...inOurWords,
    load: (options) => inWords(options, () => request(share.get_cash_info, {}, options)),
    send: (asked, options) => request(share.cash, asked, options),
    records: { name: 'CashDetail' },
    least: (_, { min_money }) => min_money,
    leastText: (least, _, { cash_money }) => `${cash_money?.name ?? '提现金额'}不能小于${least ?? 0}元`,
    explains: true,
  },
  SubsidyCash: {
    ...inOurWords,
    load: (options) => request(subsidy.user.get_cash_info, {}, options),
    send: ({ cash: cash_val, name: nickname, mobile: account, bank_name, pay_type: type, scene }, options) =>
      request(
        subsidy.user.cash,
        { cash_val, nickname, account, bank_name, type, scene, form_id: '' },
        options,
      ),
    records: { name: 'SubsidyCashDetail' },
    least: () => 1,
    leastText: (_, { price }) => `可提现金额${Number(price) >= 1 ? '1~' : ''}${price}元`,
    offersAll: true,
    firstAccount: '账号',
    cardHolder: '姓名',
  },
  /** What a pick-up point has earned. */
  ShopCash: {
    ...standard,
    load: (options) => request(share.get_price, {}, options),
    send: (asked, options) => request(share.cash, { ...asked, is_shop: 1 }, options),
    records: { name: 'CashDetail', query: { is_shop: 1 } },
    least: ({ shop_setting }) => shop_setting?.min_money,
    waysTitle: () => '提现方式',
    marksNeeded: true,
    firstAccount: '账号',
  },
  MchCash: {
    ...standard,
    load: (options) => request(mch.cash.get_cash_info, {}, options),
    send: (asked, options) => request(mch.cash.submit, asked, options),
    records: { name: 'MchCashLog' },
    least: ({ min_money }) => min_money,
    prompt: () => '输入提现金额',
    explains: true,
    marksNeeded: true,
  },
} satisfies Partial<Record<ScreenName, CashForm>>
