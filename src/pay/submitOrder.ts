import type { OrderMade } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $toast, wordsOf } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { cents, yuan } from '@/shell/texts/money'
import { isEmpty, textOf } from '@/shell/utils'
import { askedAt, doubtAbout, endDoubt, idsOf, isStillFree, type PaidOrders } from './doubt'
import { isComplete, type PayForm, type PayKind, type PayOutcome } from './kind'
import type { watchOpen } from './newOrder'
import { agreesToAmount, agreesToBalance, askBalance, pay } from './pay'
import { ALIPAY, BALANCE, CASH_ON_DELIVERY, payWords, WECHAT } from './payTypes'
import { standingOf } from './standing'
import { channels, payThrough } from './throughPhone'
import { news, useOrdersUnderWay } from './underWay'

const stay: PayOutcome = { how: 'stay' }

/** The checkout that submits an order. */
interface Checkout {
  /** Its address, by which the order is known. */
  path: string
  /** What makes it the same order as one whose answer was lost. */
  same: unknown
  /** The buyer has gone on to another screen. */
  left: () => boolean
  /** Hears that the mall doesn't take the order as it is. */
  refused: () => unknown
  openOrders: ReturnType<typeof watchOpen>
}

/**
 * A second try is told of the order that the first one has made. Where that was paid or cancelled before, in its list for
 * instance, the buyer wants the same once more: "again". Gives how it ends where it isn't to be paid now.
 */
async function lookBack(kind: Pick<PayKind, 'list' | 'look'>, orders: PaidOrders, left: () => boolean) {
  const known = useOrdersUnderWay().meanwhile(orders)
  const now = await standingOf(kind, orders.ids, '正在提交')
  if (now.end === 'paid' && doubtAbout(orders)) {
    // Whoever waits to hear of their order doesn't want another one.
    endDoubt(orders)
    if (!left()) $toast(news(kind).paid)
    return { how: 'paid', way: 'balance' } as const
  }
  const isOver = known?.how === 'paid' || known?.how === 'unpaid' || (now.end && !now.onDelivery)
  if (isOver && !left()) return 'again'
  if (isOver || !Object.keys(now).length) return unknown(kind, left)
  return now.isPartly ? changedSince() : known
}
/** Only the list can tell what has become of the order. */
function unknown(kind: Pick<PayKind, 'list'>, left: () => boolean): PayOutcome {
  if (!left()) $toast(news(kind).unknown)
  return { how: 'unknown' }
}
/** Where only some of the orders have ended, the others are paid one by one. */
function changedSince(): PayOutcome {
  $toast('订单状态已经变化')
  return { how: 'unpaid' }
}

/** Posts the order, and gives how that ended where nothing is left to be paid here. */
async function make<Form extends PayForm, Made extends OrderMade | null, Extra>(
  kind: PayKind<Form, Made, Extra>,
  form: Form,
  checkout: Checkout,
): Promise<PayOutcome | undefined> {
  const { path, same, left, refused, openOrders } = checkout
  const noAnswer = kind.lost ?? '出现错误5'
  const underWay = useOrdersUnderWay()
  const store = useStore()
  const { owner } = store
  const { due } = underWay.orders[path]!
  underWay.keep(path, { step: 'sent', made: undefined })
  const touched = underWay.touchedThere(kind)
  /** What its list has settled since this was sent isn't wanted once more. */
  const isSettledSince = () => underWay.touchedThere(kind) > touched
  const findOrder = openOrders(same)
  let refusal = false
  const answer = await request(kind.submit, form, {
    same,
    loading: kind.submitting ?? '正在提交',
    anywhere: true,
    // The mall may take its time, and nobody is invited to order a second time.
    timeout: 60_000,
    mayBeEmpty: true,
    lost: noAnswer,
    async refused(answer) {
      refusal = true
      const why = wordsOf(answer)
      await (kind.tell ?? $toast)(left() ? `刚才的订单没有提交成功：${why}` : why)
      return refused()
    },
  })
  // Until its money has come or not, the order is known here alone.
  underWay.keep(path, { step: answer && kind.settle && 'asked' })
  if (refusal || (!answer && (!store.user || store.owner !== owner))) return stay
  if (!answer) return { how: 'unknown' } as const
  if (kind.settle) {
    // What is complete at once was the first try's, and isn't wanted twice.
    if (!answer.repeats || isComplete(answer)) return kind.settle(answer, form, left, findOrder)
    const earlier = await findOrder(true)
    if (isSettledSince()) return { how: 'unpaid' }
    if (earlier.isOver && !left()) return make(kind, form, checkout)
    if (doubtAbout(earlier)) return { how: 'unheard' }
    // It may be another one, where some were paid before.
    if (!earlier.ids.length || underWay.touchedThere(kind)) return unknown(kind, left)
    return kind.settle(answer, form, left, () => Promise.resolve(earlier))
  }
  if (isEmpty(answer.data)) $toast(noAnswer)
  const made: OrderMade = answer.data ?? {}
  if (made.p_price === 0) {
    const outcome = { how: 'paid', way: 'free' } as const
    underWay.keep(path, { step: 'over', outcome })
    $toast(kind.done)
    await new Promise((seen) => setTimeout(seen, 2000))
    return outcome
  }
  if (!idsOf(made).length) return { how: 'unpaid' } as const
  // A text of nothing says nothing: the order is paid in the chosen way.
  const price = cents(made.p_price) || due
  underWay.keep(path, { step: 'open', made, due: price })
  const orders = { list: kind.list, ids: idsOf(made) }
  const wasFree = textOf(made.p_price) && !cents(made.p_price)
  const isEarlier = answer.repeats && !wasFree && !isSettledSince()
  const end = isEarlier ? await lookBack(kind, orders, left) : underWay.meanwhile(orders)
  if (end === 'again') {
    underWay.keep(path, { due })
    return make(kind, form, checkout)
  }
  if (end) return end
  if (price !== due && !(await agreesToAmount(yuan(price)))) return stay
}

type Existing = Pick<PayKind, 'payData' | 'list' | 'paidTab' | 'lost' | 'waits' | 'look'>

/**
 * Looks once more at an order that was made before: it may cost something else by now, or have come to its end. Gives how
 * that ended where it isn't to be paid.
 */
async function lookAgain(kind: Existing, { path, left }: Checkout) {
  const underWay = useOrdersUnderWay()
  const { made, due: shown } = underWay.orders[path]!
  const { end, due, isPartly } = await standingOf(kind, idsOf(made!), '正在提交')
  if (end) return end === 'paid' ? ({ how: 'paid' } as const) : { ...stay, isGone: true }
  if (isPartly) return changedSince()
  // Who has to sign in first comes back to the order, not to a checkout that knows nothing of it.
  if (!useStore().user) return { how: 'unpaid' } as const
  if (left()) return stay
  if (!due || due === shown) return
  underWay.keep(path, { due })
  if (!(await agreesToAmount(yuan(due)))) return stay
}

function payMade(
  kind: Existing,
  payment: number | undefined,
  made: OrderMade,
  left: () => boolean,
): Promise<PayOutcome> | PayOutcome {
  const order = { order_id: made.order_id ?? '', order_id_list: made.order_id_list ?? '' }
  const orders = { list: kind.list, paidTab: kind.paidTab, ids: idsOf(made) }
  if (payment === WECHAT || payment === ALIPAY)
    return payThrough(channels[payment], kind.payData![payment], { ...order, parent_user_id: 0 }, orders, {
      failure: kind.lost ?? channels[payment].submitted,
      waits: kind.waits,
      left,
    })
  // Nothing more can be done for it here; the order list offers to pay it.
  if (payment !== CASH_ON_DELIVERY && payment !== BALANCE) return { how: 'unpaid' }
  const way = payment === BALANCE ? 'balance' : 'cash'
  return pay(kind.payData![payment], order, payWords[payment], orders, kind.lost).then((end) => {
    if (end === 'no answer') return stay
    return end === 'paid' ? { how: 'paid', way } : { how: 'unpaid', way, isRefused: way === 'balance' }
  })
}

/**
 * Posts the order of a checkout, unless it has been made before, and pays it in the way that the form names. What
 * happens is told wherever the buyer is.
 */
export async function submitOrder<Form extends PayForm, Made extends OrderMade | null, Extra>(
  kind: PayKind<Form, Made, Extra>,
  form: Form,
  checkout: Checkout,
): Promise<PayOutcome> {
  const underWay = useOrdersUnderWay()
  const before = underWay.orders[checkout.path]!.made
  const orders = { list: kind.list, ids: idsOf(before ?? {}) }
  const doubt = doubtAbout(orders)
  const asked = askedAt(orders)
  // The balance is charged once for an order, however often it is tried.
  if (doubt && (doubt.way === 'phone' || form.payment !== BALANCE)) return { how: 'unheard' }
  // A payment without an answer may have taken the whole balance.
  const agrees = doubt ? askBalance : agreesToBalance
  if (form.payment === BALANCE && kind.balanceQuestion && !(await agrees(kind.balanceQuestion))) return stay
  const end = before ? await lookAgain(kind, checkout) : await make(kind, form, checkout)
  // What an unanswered payment from the balance has settled ends as if its answer had come.
  if (end) return { way: doubt && 'balance', ...end }

  const made = underWay.orders[checkout.path]!.made!
  const wanted = { ...orders, ids: idsOf(made) }
  if (!isStillFree(wanted, asked)) return stay
  const outcome = await payMade(kind, form.payment, made, checkout.left)
  if (outcome.isRefused) {
    const { way } = outcome
    const now = await standingOf(kind, wanted.ids, '正在提交')
    if (now.end === 'paid') return { how: 'paid', way }
    if (now.end) return { ...stay, isGone: true }
    // The mall may still work on an earlier payment that it hasn't answered.
    if (doubtAbout(wanted)) return { how: 'unheard', way }
    // The mall has forgotten the order, or refuses everything for the moment: the list will tell.
    if (now.isUnknown) return { how: 'unpaid' }
  }
  return useStore().user ? outcome : { how: 'unpaid' }
}
