import { computed, ref, shallowRef, watch } from 'vue'
import { doubtAbout, endDoubt, idsOf, UNHEARD } from '@/pay/doubt'
import type { PayForm, PayKind, PayOutcome } from '@/pay/kind'
import { watchOpen } from '@/pay/newOrder'
import { BALANCE, CASH_ON_DELIVERY } from '@/pay/payTypes'
import { standingOf } from '@/pay/standing'
import { submitOrder } from '@/pay/submitOrder'
import { news, useOrdersUnderWay } from '@/pay/underWay'
import type { OrderMade, PayType } from '@/shell/api/records/checkout'
import { $alert, $toast } from '@/shell/screens/feedback'
import type { Place } from '@/shell/screens/place'
import { router } from '@/shell/screens/router'
import { openScreen, shownScreen, useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'

/** How an order ended, and the screen that takes its checkout's place. */
export interface OrderEnd {
  outcome: PayOutcome
  landing: Place
}
interface CheckoutOptions {
  /** Which payments the checkout itself goes on from. */
  stays?: (outcome: PayOutcome) => boolean
  /** The mall doesn't take the order as it is: it has to be priced anew. */
  refused: () => unknown
  /** The order that was made here is at its end, and the same is ordered once more; by default as after a refusal. */
  anew?: () => unknown
}

/**
 * Orders, pays, and lets the kind's next screen take the checkout's place, so that Back never returns to it. The order
 * under way belongs to the checkout's address: after a reload, and when the same is bought again, it is found there.
 */
export function useCheckoutPay<Form extends PayForm, Made extends OrderMade | null, Extra>(
  kind: PayKind<Form, Made, Extra>,
  { stays = () => false, refused, anew = refused }: CheckoutOptions,
) {
  const { route, shown } = useScreen()
  const underWay = useOrdersUnderWay()
  const store = useStore()
  const checkout = route.value.fullPath
  const order = computed(() => underWay.orders[checkout])
  /** The order exists and waits for its payment: all that can still be changed is the way of paying. */
  const unpaid = computed(() => order.value?.step === 'open')
  const orders = computed(() => ({ list: kind.list, ids: idsOf(order.value?.made ?? {}) }))
  const doubt = computed(() => doubtAbout(orders.value))

  const end = shallowRef<OrderEnd>()
  underWay.begin(checkout)
  watch(
    () => underWay.ended[checkout],
    (outcome) => outcome && (end.value = { outcome, landing: kind.landing(outcome) }),
    { flush: 'sync', immediate: true },
  )
  const left = () => shownScreen.value?.route.fullPath !== checkout
  /** The page was left while the mall or the phone had not answered: there may be an order by now, or even its money. */
  function howBefore() {
    const step = order.value?.step
    if (step === 'sent') return 'unknown'
    return step === 'asked' || doubt.value?.way === 'phone' ? 'unheard' : undefined
  }
  /** What is paid on delivery isn't called paid. */
  const newsOf = ({ how, way }: PayOutcome) =>
    way === 'cash' && how === 'paid' ? kind.done : news(kind)[how]
  const before = underWay.paying.includes(checkout) ? undefined : howBefore()
  if (end.value) $toast(newsOf(end.value.outcome))
  else if (before) {
    $toast(news(kind)[before])
    underWay.end(checkout, { how: before })
  } else if (unpaid.value && !underWay.paying.includes(checkout)) void lookAtOrder()
  const openOrders = watchOpen(kind)

  /** The order may have been paid or cancelled since, on another phone for instance. */
  async function lookAtOrder() {
    const { end, due } = await standingOf(kind, orders.value.ids)
    if (!unpaid.value || underWay.paying.includes(checkout)) return
    if (due) underWay.keep(checkout, { due })
    const onDelivery = order.value!.payment === CASH_ON_DELIVERY
    if (end === 'paid' && (doubt.value || onDelivery)) {
      // Whoever waits to hear of their order is shown it.
      $toast(onDelivery ? kind.done : news(kind).paid)
      endDoubt(orders.value)
      underWay.end(checkout, { how: 'paid', way: onDelivery ? 'cash' : 'balance' })
    } else if (end) await beginAnew(end)
  }
  async function beginAnew(end: 'paid' | 'cancelled') {
    $toast(end === 'paid' ? news(kind).paid : '刚才的订单已取消')
    endDoubt(orders.value)
    await anew()
    underWay.forget(checkout)
  }

  /**
   * `due` is the amount beside the button, in cents. `entered` is what the buyer has decided: with anything else there it
   * is another order than one whose answer was lost. Prices, coupons and points don't count: these that order may hold.
   */
  async function submit(form: Form, due: number, pay_type_list: PayType[], entered?: unknown) {
    const { payment = -1 } = form
    const { owner } = store
    const begun = { payment, at: Date.now() }
    underWay.keep(checkout, unpaid.value ? begun : { list: kind.list, due, pay_type_list, ...begun })
    const touched = underWay.touchedThere(kind)
    const outcome = await underWay.pay(checkout, () =>
      submitOrder(kind, form, { path: checkout, same: [checkout, entered], left, refused, openOrders }),
    )
    if (outcome.isGone) return beginAnew('cancelled')
    const away = left()
    // Whoever is paying it from its list knows of it.
    const isPaidThere = kind.settle
      ? outcome.how === 'unpaid' && underWay.touchedThere(kind) > touched
      : outcome.how === 'stay' && underWay.isPaidThere(orders.value)
    const known = !isPaidThere && (outcome.how !== 'stay' || unpaid.value)
    // Whoever has been sent to sign in knows, and comes back to the order; another member has nothing to do with it.
    const sameBuyer = store.user && store.owner === owner
    const told = outcome.how === 'stay' && doubt.value ? 'unheard' : outcome.how
    if (outcome.how !== 'stay') underWay.end(checkout, outcome)
    if (away && sameBuyer) underWay.seen(checkout)
    if (away && known && sameBuyer) await $alert(newsOf({ ...outcome, how: told }))
    else if (outcome.how === 'unheard') $toast(UNHEARD)
  }

  /** The next screen didn't come; the checkout says how the order ended. */
  const stuck = ref(false)
  // Whoever left in the meantime is not called away from where they are.
  watch(
    [shown, end],
    async () => {
      if (!shown.value || !end.value) return
      if (stays(end.value.outcome)) return underWay.seen(checkout)
      stuck.value = !(await openScreen(end.value.landing, 'replace'))
    },
    { immediate: true },
  )

  // The buyer knows as soon as the next screen is there. That it didn't come may mean a reload.
  watch(
    shownScreen,
    (screen) => {
      if (!end.value || shown.value) return
      if (screen?.route.name === router.resolve(end.value.landing).name) underWay.seen(checkout)
    },
    { flush: 'sync' },
  )

  const paying = computed(() => underWay.paying.includes(checkout) || !!end.value)
  return {
    order,
    unpaid,
    /** What the mall wants for an order that exists, in cents. */
    due: computed(() => (unpaid.value ? order.value!.due : end.value?.outcome.due)),
    /** Its money was asked for, and the answer didn't come. */
    doubted: computed(() => !!doubt.value && !paying.value),
    /** How an order that exists can be paid: from the balance alone, until the mall has said what became of that. */
    ways: computed(() => {
      const types = order.value?.pay_type_list ?? []
      return doubt.value ? types.filter(({ payment }) => Number(payment) === BALANCE) : types
    }),
    /** Where an order stands whose answer was lost. */
    list: kind.landing({ how: 'unknown' }),
    /** From the first tap on; a settled checkout takes no further one while the next screen is on its way. */
    paying,
    /** The order has ended before this screen was opened: there is nothing to price, and the next one is on its way. */
    isOver: !!end.value,
    /** How the order ended, where this screen has to say so. */
    end: computed(() => (end.value && (stuck.value || stays(end.value.outcome)) ? end.value : undefined)),
    submit,
  }
}
export type CheckoutPay = Omit<ReturnType<typeof useCheckoutPay>, 'submit'>
