import { get, post, type Listed, type Numeric } from './entry'
import type { PayData } from './records/checkout'

interface RechargeSettings {
  /** 0: nobody can recharge now. Anything else, or nothing: they can. */
  is_open?: Numeric
  /** 1: members may type an amount of their own. */
  is_custom: Numeric
  explain: string
}
export interface RechargeOption {
  pay_price: Numeric
  /** What the mall adds as a gift. */
  send_price: Numeric
}

/** The months of the wallet's logs are written as 2026-03. */
interface OfMonth {
  date: string
}
interface MonthRows<Row> {
  list: Listed<Row>
}
/** The first answer of such a log: the rows of the current month, and the balance. */
export interface MonthLog<Row> extends MonthRows<Row>, OfMonth {
  money: Numeric
}

/** A movement of the balance. */
export interface BalanceRow {
  id: Numeric
  /** "r" for a recharge; its own screen is asked for with it. */
  order_type: string
  content: string
  date: string
  /** With its sign, as in the detail and in the pending rebates. */
  money: Numeric
  /** 1: it came in. */
  flag: Numeric
}
interface RecordSetting {
  /** The rules, to be opened by a tap on their picture. */
  p_pic_url: string
  rule: string
  /** An advertisement, and the screen that it opens. */
  ad_pic_url: string
  page_url: string
  bg_pic_url: string
}
interface RechargeDetail {
  money: Numeric
  /** 0: it came in. */
  type: Numeric
  /** The gift of a recharge. */
  send_price?: Numeric
  addtime: string
  content: string
  trade_no?: string
  /** How it was paid. */
  pay_type?: string
}

/** A rebate that was earned (`flag` 1), or a part of it that was released. */
interface PendingRebate {
  content: string
  date: string
  price: Numeric
  flag: Numeric
  /** What was still to come of this rebate. */
  dai: Numeric
}
interface ReleasedRebate {
  content: string
  date: string
  price: Numeric
  /** What had been released of this rebate by then. */
  yifan: Numeric
}

/** Putting money into the balance, and every movement of it. */
export const recharge = {
  list: get<object, { balance?: RechargeSettings; list: Listed<RechargeOption> }>('/recharge/list'),
  submit: post<RechargeOption & { pay_type: 'WECHAT_PAY' }, PayData>('/recharge/submit'),

  record_index: get<object, MonthLog<BalanceRow> & { setting: RecordSetting }>('/recharge/record-index'),
  record: get<OfMonth, MonthRows<BalanceRow>>('/recharge/record'),
  detail: get<{ order_type: string; id: Numeric }, RechargeDetail>('/recharge/detail'),

  /** Rebates that are still to come: all in all, and month by month. */
  daifang_index: get<object, MonthLog<PendingRebate> & { dai: Numeric }>('/recharge/daifang-index'),
  daifang: get<OfMonth, MonthRows<PendingRebate>>('/recharge/daifang'),
  /** Rebates that were released; without a month it answers for the current one, and in all. */
  yifan: get<Partial<OfMonth>, MonthLog<ReleasedRebate> & { yifan: Numeric }>('/recharge/yifan'),
}
