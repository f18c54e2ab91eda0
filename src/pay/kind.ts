import type { Answer, Numeric, PostEntry } from '@/shell/api/entry'
import type { OrderMade, OrderSubmitForm, PayType } from '@/shell/api/records/checkout'
import type { Place } from '@/shell/screens/place'
import type { PayEntry } from './pay'

/** How a payment ended. */
export interface PayOutcome {
  /**
   * "stay": nothing was settled, and the buyer may try again. "unknown": the mall didn't answer the submission, so only
   * the order list can tell. "unheard": the phone was asked for the money and says nothing.
   */
  how: 'paid' | 'unpaid' | 'unknown' | 'unheard' | 'stay'
  /** "free": the order costs nothing; "covered": nothing of it was left to pay. */
  way?: 'free' | 'covered' | 'wechat' | 'alipay' | 'balance' | 'cash'
  order_id?: OrderMade['order_id']
  /** What was to be paid, in cents, for an order of which nobody knows whether it was made. */
  due?: number
}

/** What the payment itself reads of a checkout's form. */
export interface PayForm {
  /** The code of the way of paying. */
  payment: number
}

/** How an order is paid that was left open. */
export interface OpenPay {
  /** Where each way asks, by its code. */
  payData: Record<0 | 3 | 4, PayEntry>
  /** The mall's own orders are asked for twice; what this first request is refused decides nothing. */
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
  payData?: Record<0 | 2 | 3 | 4, PayEntry>
  /** Stands on the overlay while the order is submitted; by default "正在提交". */
  submitting?: string
  /** What is asked before the balance is used; without it nothing is asked. */
  balanceQuestion?: string
  /** What the list of its orders is called, where it isn't the mall's own. */
  list?: '拼团订单' | '秒杀订单' | '积分订单' | '预约订单' | '众筹订单'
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
   * is asked for money only while the buyer has not `left`. Such an answer names no order; see `newestOpen`.
   */
  settle?: (answer: Answer<Made, Extra>, form: Form, left: () => boolean) => Promise<PayOutcome>
  /** The screen that takes the checkout's place. */
  landing: (outcome: PayOutcome, form: Form) => Place
  open?: OpenPay
}

/** One entry for all ways but the balance, which every kind pays through the mall's own. */
export const through = (entry: PayEntry, balance: PayEntry): Required<PayKind>['payData'] => ({
  0: entry,
  2: entry,
  3: balance,
  4: entry,
})

/** An open order as its requests name it. */
export const openOrder = ({ key = 'order_id' }: OpenPay, id: Numeric) => ({ [key]: id })
