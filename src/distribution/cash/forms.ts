import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { CashRequest, CashWay, CashWays, ShopCashSettings } from '@/shell/api/records/cash'
import type { ShareSetting, ShareWording } from '@/shell/api/share/distribution'
import { request, type Arrived, type RequestOptions } from '@/shell/asking/request'
import type { Place, ScreenName } from '@/shell/screens/place'
import { numberOf } from '@/shell/texts/money'
import { textOf } from '@/shell/utils'
import { inWords } from '../shareInfo'
import { exactAmount, kindOf, leftToday, type Kind } from './rules'

/** Anchors' ways have a key, and are sent by a number of their own. */
interface Way extends Omit<CashWay, 'id'> {
  key?: string
  pay_type?: Numeric
}
type Settings = Partial<Omit<ShopCashSettings, 'pay_type_list'>> &
  Pick<ShopCashSettings, 'price'> & { pay_type_list: CashWays<Way> }
type Words = NonNullable<ShareWording['words']>
type Sent = Promise<Answer<null> | undefined>

/** Money that can be withdrawn: how the mall is asked for it, and what differs in the form. */
export interface CashForm {
  load: (options: Parameters<typeof inWords>[0]) => Promise<Arrived<Answer<Settings>> | undefined>
  /** The form stays where the mall refuses the amounts, and says why; otherwise that leads back. */
  refusal?: 'tell'
  send: (
    asked: CashRequest,
    options: Pick<RequestOptions, 'anywhere' | 'loading' | 'lost' | 'refused'>,
    /** The amount as it was typed, and the way's own number where it has one. */
    chosen: { typed: string; pay_type?: Numeric },
  ) => Sent
  /** Where the requests are listed. */
  records: Place
  /** The least amount, and the line that tells it. */
  least: (settings: Settings, share_setting: ShareSetting) => Numeric | null | undefined
  leastText: (least: Numeric | null | undefined, settings: Settings, words: Words) => string
  prompt?: (words: Words) => string
  waysTitle?: (words: Words) => string
  /** The most that can be asked for, where that isn't what is there and left for the day. */
  most?: (settings: Settings) => Numeric
  read?: typeof exactAmount
  /** The mall explains its limit for the day, and tells its service charge. */
  explainsDay?: boolean
  tellsCharge?: boolean
  /** What is said afterwards, before the step back; otherwise the records take the form's place. */
  done?: string
  /** Ways that aren't offered now are listed all the same. */
  offersAll?: boolean
  /** Where the money of a way goes, if its position doesn't say all; nothing where it can't be asked for. */
  kindOf?: (position: number, way: Way) => Kind | undefined
  /** Every field of the account is marked as needed. */
  marksNeeded?: boolean
  /** What the account of the first way is called, and who holds a bank card. */
  firstAccount: string
  cardHolder: string
}

const { share, subsidy, mch, live } = ApiTable

const inOurWords = {
  prompt: ({ cash_money }: Words) => `输入${cash_money?.name ?? '提现金额'}`,
  waysTitle: ({ cash_type }: Words) => cash_type?.name ?? '提现方式',
}
const standard = {
  leastText: (least?: Numeric | null) => (least || least === 0 ? `最低提现金额${least}元` : ''),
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
    leastText: (least, _, { cash_money }) => `${cash_money?.name ?? '提现金额'}不能小于${least || 0}元`,
    explainsDay: true,
    tellsCharge: true,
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
    leastText: (_, { price }) => `可提现金额${numberOf(price) >= 1 ? '1~' : ''}${price ?? ''}元`,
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
    explainsDay: true,
    tellsCharge: true,
    marksNeeded: true,
  },
  /** What anchors earn in their live rooms. */
  AnchorCashApply: {
    ...standard,
    async load(options) {
      const answer = await request(live.get_cash_info, {}, options)
      if (!answer) return
      const { live_price, min_cash_price, cash_method, cash_service_charge, cash_max_day } = answer.data
      const settings = {
        price: live_price,
        cash_max_day,
        min_money: min_cash_price,
        pay_type_list: cash_method,
        service_content: Number(cash_service_charge) > 0 ? `提现服务费${cash_service_charge}%` : '',
      }
      return { ...answer, data: settings }
    },
    // It has taken the centre's place: a step back would leave all that is the anchor's.
    refusal: 'tell',
    send: ({ name, mobile, bank_name }, options, { typed: cash, pay_type = '' }) =>
      request(live.cash, { cash, name, mobile, bank_name, pay_type }, options),
    records: { name: 'LiveCashDetail' },
    most: ({ cash_max_day }) => leftToday(cash_max_day) ?? Infinity,
    read: exactAmount,
    least: ({ min_money }) => min_money,
    prompt: () => '输入提现金额',
    waysTitle: () => '提现方式',
    offersAll: true,
    // The mall knows a way by its number alone. There may be more than four, and the others need no account.
    kindOf: (position, way) => (textOf(way.pay_type) ? (kindOf(position, way) ?? 'balance') : undefined),
    tellsCharge: true,
    marksNeeded: true,
    done: '提交成功',
    firstAccount: '账号',
  },
} satisfies Partial<Record<ScreenName, CashForm>>
