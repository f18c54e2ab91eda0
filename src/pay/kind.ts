import type { PostEntry } from '@/shell/api/entry'
import type { OrderMade, OrderSubmitForm } from '@/shell/api/records/checkout'
import type { Place } from '@/shell/screenNames'
import type { PayEntry } from './pay'

/** How a payment ended. */
export interface PayOutcome {
  /**
   * "stay": nothing was settled, and the buyer may try again. "unknown": the mall didn't answer the submission, so only
   * the order list can tell.
   */
  how: 'paid' | 'unpaid' | 'unknown' | 'stay'
  /** "free": the order costs nothing; "covered": nothing of it was left to pay. */
  way?: 'free' | 'covered' | 'wechat' | 'alipay' | 'balance' | 'cash'
  order_id?: OrderMade['order_id']
}

/** What differs between the kinds of orders. The feature that sells a kind owns it. */
export interface PayKind {
  submit: PostEntry<OrderSubmitForm, OrderMade>
  /** Where each way of paying a new order asks, by its code. */
  payData: Record<0 | 2 | 3 | 4, PayEntry>
  /** What is asked before the balance is used. */
  balanceQuestion: string
  /** Told when an order costs nothing. */
  done: string
  /** The screen that takes the checkout's place. */
  landing: (outcome: PayOutcome, form: OrderSubmitForm) => Place
}

/** One entry for all ways but the balance, which every kind pays through the mall's own. */
export const through = (entry: PayEntry, balance: PayEntry): PayKind['payData'] => ({
  0: entry,
  2: entry,
  3: balance,
  4: entry,
})
