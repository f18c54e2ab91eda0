import { defineStore } from 'pinia'
import type { Numeric } from '@/shell/api/entry'
import type { OrderMade, PayType } from '@/shell/api/records/checkout'
import { isBelow } from '@/shell/screens/layers'
import { router } from '@/shell/screens/router'
import { useStore } from '@/shell/store'
import { sameId } from '@/shell/utils'
import { doubtAbout, endDoubt, idsOf, type PaidOrders } from './doubt'
import { titles, type PayKind, type PayOutcome } from './kind'

/** An order from its first submission until it is settled. It outlives the checkout that it began in. */
export interface OrderUnderWay {
  /** Whose order it is. */
  owner?: Numeric
  /** The mall store where it was made. */
  store_id?: Numeric
  /** The list of its kind. */
  list?: PayKind['list']
  /**
   * "sent": the mall has not answered the submission yet. "asked": it has, without naming the order, and the phone asks for
   * the money. "open": from then on the order is only paid, never made again. "over": it has ended.
   */
  step?: 'sent' | 'asked' | 'open' | 'over'
  /** How it has ended, and since when, in ms, the buyer knows. */
  outcome?: PayOutcome
  seen?: number
  /** How the mall names it, once it is open. */
  made?: OrderMade
  /** When its payment was last begun, in ms. */
  at: number
  /** What is due for it, in cents, and how it can be paid. */
  due: number
  payment: number
  pay_type_list: PayType[]
}
/** Told to buyers who have gone on to another screen before it was settled. */
export function news({ list }: Pick<PayKind, 'list'>): Record<PayOutcome['how'], string> {
  const title = list ? titles[list] : '订单列表'
  return {
    paid: '刚才的订单已经支付成功',
    unpaid: `刚才的订单还没有付款，请在${title}里查看`,
    unknown: `没有收到商城的回复，请在${title}里查看刚才的订单`,
    unheard: `没有收到付款结果，刚才的订单可能已经支付成功，请在${title}里查看`,
    stay: `刚才的订单还没有确认付款，请在${title}里查看`,
  }
}
/** Each kind of orders counts its ids for itself. */
export const nameOf = ({ list = '' }: { list?: string }, id: Numeric) => `${list} ${id}`

/** So long, in ms, a checkout tells how its order ended. Who comes back later wants the same once more. */
const LASTS = 30 * 60_000
const place = 'orders under way'
const settledPlace = 'orders settled'
function kept<Value>(where: string): Record<string, Value> {
  try {
    return (JSON.parse(sessionStorage.getItem(where) ?? '') as Record<string, Value>) ?? {}
  } catch {
    return {}
  }
}
function keptOrders() {
  const orders = kept<OrderUnderWay>(place)
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  const reloaded = load?.type === 'reload' ? Date.now() - performance.now() : Infinity
  // By a reload, or by Back from another site. The page may have gone on to a checkout since.
  const returned = load && load.type !== 'navigate' ? new URL(load.name).hash.slice(1) : ''
  for (const [checkout, order] of Object.entries(orders)) {
    // Whoever comes back to a receipt reads it once more.
    if (returned && router.resolve(returned).fullPath === checkout) delete order.seen
    // A tab may hold an open order from before an update, which has no step.
    order.step ??= order.made && 'open'
    // The next screen came when the page was being loaded anew already: nobody has seen it.
    if (order.seen && order.seen > reloaded) delete order.seen
  }
  return orders
}

/** A reload, Back or a lost answer never leads to a second order: the same request finds the first one here. */
export const useOrdersUnderWay = defineStore('orders under way', {
  state: () => ({
    /** By the address of the checkout, which holds the whole request. */
    orders: keptOrders(),
    /** What is being paid at the moment: a checkout's address, or an order's name. */
    paying: [] as string[],
    /** How orders ended in their lists, by name. */
    settled: kept<PayOutcome>(settledPlace),
    /** How orders ended, for the checkouts that are still there. */
    ended: {} as Record<string, PayOutcome>,
  }),

  actions: {
    keep(checkout: string, order: Partial<OrderUnderWay>) {
      const { owner, store_id } = useStore()
      this.orders[checkout] = { owner, store_id, ...this.orders[checkout]!, ...order }
      sessionStorage.setItem(place, JSON.stringify(this.orders))
    },
    /** A checkout that is opened from now on begins anew, as soon as the buyer has `seen` the outcome. */
    end(checkout: string, outcome: PayOutcome) {
      const order = this.orders[checkout]
      // Without one it has ended in its list before.
      const known = order
        ? { order_id: idsOf(order.made ?? {})[0], due: order.due, at: order.at }
        : this.ended[checkout]
      this.ended[checkout] = { ...known, ...outcome }
      if (!order) return
      // What has become of it since is news.
      const seen = order.outcome?.how === outcome.how ? order.seen : undefined
      this.keep(checkout, { step: 'over', outcome: this.ended[checkout], seen })
    },
    /** The next screen is there, or the buyer was told elsewhere. The first time counts: that screen may be shown again. */
    seen(checkout: string) {
      const order = this.orders[checkout]
      if (order?.outcome && !order.seen) this.keep(checkout, { seen: Date.now() })
    },
    /** What is ordered there from now on is another order. */
    forget(checkout: string) {
      delete this.orders[checkout]
      sessionStorage.setItem(place, JSON.stringify(this.orders))
    },
    begin(checkout: string) {
      delete this.ended[checkout]
      // Somebody else has signed in since and buys the same, or it is bought in another mall store.
      const { owner, store_id } = useStore()
      const kept = this.orders[checkout]
      if (!kept) return
      if ((owner && !sameId(kept.owner, owner)) || !sameId(kept.store_id, store_id))
        delete this.orders[checkout]
      // Who comes back to it by Back doesn't want the same once more.
      else if ((kept.seen && !isBelow()) || (kept.outcome && kept.at < Date.now() - LASTS))
        this.forget(checkout)
      else if (kept.outcome && !this.paying.includes(checkout)) this.ended[checkout] = kept.outcome
    },
    /** The order was paid or cancelled in a list. */
    endOrder(kind: Pick<PayKind, 'list'>, order_id: Numeric, outcome: PayOutcome) {
      this.settled[nameOf(kind, order_id)] = outcome
      sessionStorage.setItem(settledPlace, JSON.stringify(this.settled))
      for (const [checkout, { list, made = {} }] of Object.entries(this.orders)) {
        const ids = list === kind.list ? idsOf(made) : []
        if (!ids.some((id) => sameId(id, order_id))) continue
        // Where those of other merchants are still to be paid, they come first.
        const isOpen = (id: Numeric) => !this.settled[nameOf(kind, id)] && !doubtAbout({ list, ids: [id] })
        this.end(checkout, ids.some(isOpen) ? { how: 'unpaid' } : outcome)
        this.seen(checkout)
      }
    },
    /** The mall itself says how it ended: nothing about it is in doubt any more. */
    settle(kind: Pick<PayKind, 'list'>, order_id: Numeric, how: 'paid' | 'cancelled') {
      endDoubt({ ...kind, ids: [order_id] })
      this.endOrder(kind, order_id, { how: how === 'paid' ? 'paid' : 'unpaid' })
    },
    /** Somebody is paying it from its list. */
    isPaidThere({ ids, ...kind }: PaidOrders) {
      return ids.some((id) => this.paying.includes(nameOf(kind, id)))
    },
    /** How many orders of the kind were settled in their list, or are being paid there. */
    touchedThere(kind: Pick<PayKind, 'list'>) {
      const names = new Set([...Object.keys(this.settled), ...this.paying])
      return [...names].filter((name) => name.startsWith(nameOf(kind, ''))).length
    },
    /**
     * What has become of a new order by the time that its checkout hears of it: a slow mall may have shown it in its list
     * before, and whoever pays it there doesn't pay it here.
     */
    meanwhile(orders: PaidOrders): PayOutcome | undefined {
      const ends = orders.ids.map((id) => this.settled[nameOf(orders, id)])
      if (ends.every(Boolean)) return ends[0]
      const isTouched = ends.some(Boolean) || this.isPaidThere(orders) || doubtAbout(orders)
      return isTouched ? { how: 'stay' } : undefined
    },

    /** Runs a payment, unless one for the same order is under way. */
    async pay(what: string, run: () => Promise<PayOutcome>): Promise<PayOutcome> {
      if (this.paying.includes(what)) return { how: 'stay' }
      this.paying.push(what)
      return run().finally(() => this.paying.splice(this.paying.indexOf(what), 1))
    },
  },
})
