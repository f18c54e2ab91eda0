import { computed, shallowRef, watchEffect } from 'vue'
import { orderChanged } from '@/order/orderChanges'
import type { KindWord } from '@/pay/orderKinds'
import { useOrderPay, type PayOutcome } from '@/pay/useOrderPay'
import type { OrderSubmitForm } from '@/shell/api/checkoutRecords'
import { router } from '@/shell/router'
import { useScreen } from '@/shell/screens'

/**
 * Orders, pays, and lets the order list take the checkout's place, so that Back never returns to it.
 * `stays` tells which payments the checkout itself goes on from.
 */
export function useCheckoutPay(stays: (outcome: PayOutcome) => boolean = () => false) {
  const { shown } = useScreen()
  const { paying, orderMade, orderSubmit } = useOrderPay()
  const settled = shallowRef<PayOutcome>()

  async function submit(form: OrderSubmitForm, kind: KindWord) {
    const outcome = await orderSubmit(form, kind)
    if (outcome.how === 'stay') return
    orderChanged()
    settled.value = outcome
  }

  // Whoever left in the meantime is not called away from where they are.
  watchEffect(() => {
    if (!shown.value || !settled.value || stays(settled.value)) return
    void router.replace({ name: 'Order', query: { status: settled.value.how === 'paid' ? 1 : 0 } })
  })

  /** Paid, and this screen says so. */
  const stayed = computed(() => !!settled.value && stays(settled.value))

  /** The order exists, but its payment came to nothing: all that can still be changed is the way of paying. */
  const unpaid = computed(() => orderMade.value && !paying.value)

  return { paying, orderMade, unpaid, stayed, submit }
}
