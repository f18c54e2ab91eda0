import { shallowRef } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { OrderMade } from '@/shell/api/records/checkout'
import { changed } from '@/shell/asking/changes'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $ask, $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { seconds } from '@/shell/texts/countdown'
import { parsed } from '@/shell/texts/jsonText'
import { listOf, sameId } from '@/shell/utils'
import { titles } from './kind'

/**
 * An order for which the phone or the balance was asked for money, while nobody knows yet whether the mall has it. It is
 * kept in browser storage, since people close an app that hangs.
 */
interface Doubt {
  /** The member and the kind of the order, whose ids count for themselves. Its list is the same in all mall stores. */
  of: string
  id: Numeric
  way: 'phone' | 'balance'
  /** When anything was last heard of the payment, in seconds. */
  at: number
  /** The phone says that the money was paid. */
  paid?: boolean
  /** Where its list shows it from then on; see `PayKind`. */
  paidTab?: number
  /** How many the member had before, where the mall only counts them. */
  had?: Numeric
}
interface Kind {
  /** The list that shows what was paid. */
  list?: keyof typeof titles
  paidTab?: number
}
/** The orders, or whatever else is bought, that are paid with one payment. */
export interface PaidOrders extends Kind {
  ids: Numeric[]
  had?: Numeric
}

export const UNHEARD = '没有收到付款结果，可能已经支付成功'

/** So long, in seconds, nothing is offered for an order in doubt. After that whoever pays it is asked first. */
const LASTS = { paid: 30 * 60, unheard: 60 }

const place = 'payments in doubt'
function kept(): Doubt[] {
  // Before an update they were kept under the title of their list.
  const text = Object.entries(titles).reduce(
    (all, [list, title]) => all.replaceAll(title, list),
    localStorage.getItem(place) ?? '',
  )
  try {
    return (JSON.parse(text) as Doubt[]) ?? []
  } catch {
    return []
  }
}
const doubts = shallowRef(kept())
addEventListener('storage', ({ key }) => {
  if (key !== place) return
  const before = doubts.value.length
  doubts.value = kept()
  // Another tab has heard of an order that this one still shows as it was.
  if (doubts.value.length < before) changed('order')
})

function keep(change: (all: Doubt[]) => Doubt[]) {
  doubts.value = change(kept())
  localStorage.setItem(place, JSON.stringify(doubts.value))
}

const placeOf = ({ list }: Kind) => [useStore().owner, list].join()
const isOneOf =
  ({ of, ids }: { of: string; ids: Numeric[] }) =>
  (each: Doubt) =>
    each.of === of && ids.some((id) => sameId(id, each.id))

/** The orders of a submission, one for each merchant. Their list may be JSON text. */
export function idsOf({ order_id, order_id_list }: OrderMade): Numeric[] {
  const all = listOf(typeof order_id_list === 'string' ? (parsed(order_id_list) as Numeric[]) : order_id_list)
  return all.length ? all : order_id ? [order_id] : []
}

export const doubtsOf = (kind: Kind) => doubts.value.filter(({ of }) => of === placeOf(kind))
export const doubtAbout = ({ ids, ...kind }: PaidOrders) =>
  doubts.value.find(isOneOf({ of: placeOf(kind), ids }))
export const isFresh = ({ at, paid }: Pick<Doubt, 'at' | 'paid'>, now = seconds()) =>
  now < at + LASTS[paid ? 'paid' : 'unheard']

/** Begins when the money is asked for. What is heard of it counts for the member who was here then. */
export function beginDoubt({ ids, had, ...kind }: PaidOrders, way: Doubt['way']) {
  const of = placeOf(kind)
  const isThis = isOneOf({ of, ids })
  const earlier = kept().filter(isThis)
  const others = (all: Doubt[]) => all.filter((each) => !isThis(each))
  const { paidTab } = kind
  keep((all) => [...others(all), ...ids.map((id) => ({ of, id, way, at: seconds(), paidTab, had }))])

  // What a list has settled meanwhile stays settled.
  const heard = (more: Partial<Doubt>) =>
    keep((all) => all.map((each) => (isThis(each) ? { ...each, ...more, at: seconds() } : each)))
  const backTo = (before: Doubt[]) =>
    keep((all) =>
      all.flatMap((each) => (isThis(each) ? (before.find(({ id }) => sameId(id, each.id)) ?? []) : each)),
    )
  return {
    /** By the word of the phone alone. */
    paid: () => heard({ paid: true }),
    /** Nobody waits for the phone any longer. */
    unheard: () => heard({}),
    /** Not by this payment. An earlier one may still come: a mall that works on it refuses this one. */
    unpaid: () => backTo(earlier),
    settled: () => keep(others),
  }
}

const beginning = new Set<Promise<unknown>>()
/** The same for orders whose ids are still to be found. */
export function beginLater(orders: PaidOrders | Promise<PaidOrders>, way: Doubt['way']) {
  const begun = Promise.resolve(orders).then((known) => beginDoubt(known, way))
  beginning.add(begun)
  void begun.finally(() => beginning.delete(begun))
  return begun
}
/** Fulfilled once all of them are known. What is paid in a list may be one of them. */
export const allBegun = () => Promise.all(beginning)

/** The mall shows it as paid or cancelled. Other screens may still show it, and the balance, as they were. */
export function endDoubt({ ids, ...kind }: PaidOrders) {
  const isThis = isOneOf({ of: placeOf(kind), ids })
  if (!doubts.value.some(isThis)) return
  keep((all) => all.filter((each) => !isThis(each)))
  changed('order', 'money', 'level')
  void updateUserInfo()
}

/** Nobody pays a second time for what may have been paid, unless they want to. */
export async function agreesToPay(order: PaidOrders) {
  const doubt = doubtAbout(order)
  return !doubt || (!isFresh(doubt) && (await $ask('刚才的付款可能还在确认，仍要付款吗？')))
}

/** What is asked before an order is cancelled whose money may be on its way; nothing where that isn't so. */
export const cancelQuestion = (order: PaidOrders) =>
  doubtAbout(order) && '刚才的付款可能还在确认，仍要取消该订单吗？'

/** When money was asked for it last, where nobody knows yet what became of that; otherwise 0. */
export function askedAt({ ids, ...kind }: PaidOrders) {
  const doubts = kept().filter(isOneOf({ of: placeOf(kind), ids }))
  return Math.max(0, ...doubts.map(({ at }) => at))
}
/**
 * To be asked right before the money is: the buyer may have taken their time over a question. Where somebody has begun to pay
 * since `before`, on another tab for instance, they are told so.
 */
export function isStillFree(order: PaidOrders, before: number) {
  const isFree = askedAt(order) <= before
  if (!isFree) $toast('刚才的付款还在确认，请稍后再看')
  return isFree
}
