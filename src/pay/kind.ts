import type { Answer, Numeric, PostEntry } from '@/shell/api/entry'
import type { OrderMade, OrderSubmitForm, PayType } from '@/shell/api/records/checkout'
import type { Place } from '@/shell/screens/place'
import type { PaidOrders } from './doubt'
import type { OpenOrders } from './newOrder'
import type { PayEntry } from './pay'
import { ALIPAY, BALANCE, CASH_ON_DELIVERY, WECHAT, type PayWay } from './payTypes'
import type { Look } from './standing'

/*
 * Three records see to it that nothing is ordered or paid twice, one after the other:
 *
 * - `submissions` (shell): what was sent to the mall, until it has accepted. `request` writes it. The same sent again has the
 *   same key, so the mall counts it once. Half an hour in the phone's storage, for all tabs.
 * - `underWay`: the order of a checkout, from its first submission until its payment is settled. `submitOrder` writes it. It
 *   ends with the outcome, or when a list or a look at the order shows it as paid or cancelled, and goes once the buyer knows.
 *   Its checkout makes no second one meanwhile. It survives a reload, in its own tab.
 * - `doubt`: money was asked for, and the mall hasn't told what became of it. `settle` in pay.ts and `hear` in channels.ts
 *   write it; the mall's word about the order ends it, wherever that is read first. Until then nobody pays or cancels the order
 *   without being asked. In the phone's storage, for all tabs and mall stores.
 */

/** What the lists are called that show what was paid, beside that of the mall's own orders. Phones keep their codes. */
export const titles = {
  group: '拼团订单',
  miaosha: '秒杀订单',
  integral: '积分订单',
  book: '预约订单',
  crowdfunding: '众筹订单',
  level: '会员等级',
  coupon: '我的优惠券',
}

/** How a payment ended. */
export interface PayOutcome {
  /**
   * "stay": nothing was settled, and the buyer may try again. "unknown": the mall didn't answer the submission, so only
   * the order list can tell. "unheard": the phone was asked for the money and says nothing.
   */
  how: 'paid' | 'unpaid' | 'unknown' | 'unheard' | 'stay'
  /** "free": the order costs nothing; "covered": nothing of it was left to pay. */
  way?: 'free' | 'covered' | 'wechat' | 'alipay' | 'balance' | 'cash'
  /** The order, or the first one of several. */
  order_id?: Numeric
  /** What was to be paid, in cents. */
  due?: number
  /** When that was last begun, in ms. */
  at?: number
  /** The mall wouldn't take the payment. */
  isRefused?: boolean
  /** The mall has cancelled the order: the same again is another one. */
  isGone?: boolean
}

/** What the payment itself reads of a checkout's form. */
export type PayForm = object & {
  /** The code of the way of paying; kinds whose submission settles the payment have none. */
  payment?: number
}

/** How an order is paid that was left open. */
export interface OpenPay {
  /** Where each way asks, by its code. */
  payData: Omit<Record<PayWay, PayEntry>, typeof CASH_ON_DELIVERY>
  /** The mall's own orders are asked for twice, also where this first request is refused. */
  asked?: PayEntry
  /** How the order is named there. */
  key?: 'order_id' | 'id'
  /** Asks the buyer for a way, where the order's own list leaves a choice. Without it a sheet asks. */
  choose?: (types: PayType[]) => Promise<number | undefined>
}

/**
 * What differs between the kinds of orders. The feature that sells a kind owns its value and hands it to
 * `useCheckoutPay` and `useOrderPay`.
 */
export interface PayKind<
  Form extends PayForm = OrderSubmitForm,
  Made extends OrderMade | null = OrderMade,
  Extra = object,
> {
  /** Takes a new order. */
  submit: PostEntry<Form, Made, Extra>
  /** Where each way of paying a new order asks, by its code; needed where nothing settles it. */
  payData?: Record<PayWay, PayEntry>
  /** Stands on the overlay while the order is submitted; by default "正在提交". */
  submitting?: string
  /** What is asked before the balance is used; without it nothing is asked. */
  balanceQuestion?: string
  /** The list of its orders, where it isn't the mall's own. */
  list?: keyof typeof titles
  /** The tab of that list where an order stands once it is paid, if that isn't 1. */
  paidTab?: number
  /** Told when an order costs nothing. */
  done: string
  /** Told when a request is lost; without it each step has a number. */
  lost?: string
  /** On a phone without a payment service the order waits in its list; without this the checkout stays. */
  waits?: boolean
  /** How the buyer hears that the mall refuses a new order; by default in a toast. */
  tell?: (msg: string) => unknown
  /**
   * What follows an accepted submission where its answer settles the payment, or already holds the pay data. The phone
   * is asked for money only while the buyer has not `left`. Such an answer names no order; `findOrder` looks in `orders`.
   */
  settle?: (
    answer: Answer<Made, Extra>,
    form: Form,
    left: () => boolean,
    findOrder: () => Promise<PaidOrders>,
  ) => Promise<PayOutcome>
  orders?: OpenOrders
  look?: Look
  /** The screen that takes the checkout's place. */
  landing: (outcome: PayOutcome) => Place
  /** Kinds with a single way of paying do it all by themselves. */
  open?: OpenPay | ((order_id: Numeric, orders: PaidOrders) => Promise<PayOutcome>)
}

/** Where each way asks: those through the phone, the balance, and cash on delivery. */
export const through = (phone: PayEntry, balance: PayEntry, cash = phone): Record<PayWay, PayEntry> => ({
  [WECHAT]: phone,
  [ALIPAY]: phone,
  [BALANCE]: balance,
  [CASH_ON_DELIVERY]: cash,
})

/** Some submissions answer with `type` 1 that nothing is left to pay. */
export const isComplete = (answer: object) => 'type' in answer && Number(answer.type) === 1

/** An open order as its requests name it. */
export const openOrder = ({ key = 'order_id' }: OpenPay, id: Numeric) => ({ [key]: id })
