import type { GetEntry, Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { cents } from '@/shell/texts/money'
import { isOn, listOf, sameId } from '@/shell/utils'
import type { PayKind } from './kind'
import { CASH_ON_DELIVERY } from './payTypes'

/** What the mall tells of an order and its payment, in a list or by itself. */
export interface OrderState {
  order_id?: Numeric
  id?: Numeric
  is_pay?: Numeric
  is_cancel?: Numeric
  /** The code of the way of paying. */
  pay_type?: Numeric
  /** Of a group order: 1 until it is paid, and 2 once it is cancelled. */
  status?: Numeric
  cancel_status?: Numeric
  /** What it costs, as the kinds of orders call it. */
  total_price?: Numeric
  pay_price?: Numeric
  price?: Numeric
}

export const orderIdOf = ({ order_id, id }: OrderState) => order_id || id || 0

type Kind = Pick<PayKind, 'list'>

/** Kinds that nobody pays on delivery: there the code stands for something else. */
const paidBefore: PayKind['list'][] = ['book', 'integral']
const isOnDelivery = ({ list }: Kind, { pay_type }: OrderState) =>
  Number(pay_type) === CASH_ON_DELIVERY && !paidBefore.includes(list)

/** How an order has come to its end, as far as its payment goes; nothing while it is open. */
export function endOf(kind: Kind, order: OrderState) {
  const { status, cancel_status } = kind.list === 'group' ? order : {}
  if (isOn(order.is_pay) || isOnDelivery(kind, order) || Number(status) > 1) return 'paid'
  return isOn(order.is_cancel) || Number(cancel_status) === 2 ? 'cancelled' : undefined
}

/** The amount of an order that costs something else than it did `before`, in cents. */
export function newAmount(before: OrderState, now: OrderState) {
  const amountsOf = ({ total_price, price, pay_price }: OrderState) => [total_price, price, pay_price]
  const then = amountsOf(before).map(cents)
  return amountsOf(now)
    .map(cents)
    .find((amount, at) => amount && amount !== then[at])
}

/**
 * Asks how an order stands, whatever has become of it. The text stands on the overlay where a step waits for it. "unknown":
 * the mall shows no such order. Nobody is told of a refusal, or of an answer that doesn't come.
 */
export type Look = (order_id: Numeric, loading: string | false) => Promise<OrderState | 'unknown' | undefined>

export const inDetails =
  (entry: GetEntry<{ order_id: Numeric }, OrderState>): Look =>
  async (order_id, loading) => {
    let isRefused = false
    const refused = () => (isRefused = true)
    const answer = await request(entry, { order_id }, { loading, refused, lost: '', aside: true })
    return isRefused ? 'unknown' : answer?.data
  }
/** For orders without details: the newest of them all are told first. */
export const inList =
  (entry: GetEntry<{ status: Numeric; page: number }, { list: OrderState[] }>): Look =>
  async (order_id, loading) => {
    const quiet = { refused: 'silent', lost: '', aside: true } as const
    const answer = await request(entry, { status: -1, page: 1 }, { loading, ...quiet })
    const found = listOf(answer?.data.list).find((order) => sameId(orderIdOf(order), order_id))
    return found ?? (answer && 'unknown')
  }

/**
 * How the orders of a submission stand, one for each merchant: their end, or what is due for them, in cents. Where only some
 * have ended, the others are paid one by one.
 */
export async function standingOf(
  kind: Pick<PayKind, 'list' | 'look'>,
  ids: Numeric[],
  loading: string | false = false,
) {
  const told = await Promise.all(ids.map((id) => kind.look?.(id, loading)))
  if (told.length && told.every((each) => each === 'unknown')) return { isUnknown: true }
  const orders = told.filter((each) => typeof each === 'object')
  if (!orders.length || orders.length < ids.length) return {}
  const ends = orders.map((order) => endOf(kind, order))
  if (ends.every(Boolean))
    return {
      end: ends.includes('paid') ? ('paid' as const) : ('cancelled' as const),
      /** Its money comes later; some malls know that from the submission on. */
      onDelivery: orders.some(
        (order) => isOnDelivery(kind, order) && !isOn(order.is_pay) && !isOn(order.is_cancel),
      ),
    }
  if (ends.some(Boolean)) return { isPartly: true }
  return { due: orders.reduce((sum, { pay_price, total_price }) => sum + cents(pay_price ?? total_price), 0) }
}
