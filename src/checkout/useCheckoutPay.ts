import { computed, ref, shallowRef, watchEffect } from 'vue'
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
  /** The order exists, but its payment came to nothing: all that can still be changed is the way of paying. */
  const unpaid = ref(false)

  async function submit(form: OrderSubmitForm, kind: KindWord) {
    const outcome = await orderSubmit(form, kind)
    // Whatever the answer was, or whether one came: the mall may have made an order.
    orderChanged()
    if (outcome.how === 'stay') unpaid.value = orderMade.value
    else settled.value = outcome
  }

  // Whoever left in the meantime is not called away from where they are.
  watchEffect(() => {
    if (!shown.value || !settled.value || stays(settled.value)) return
    void router.replace({ name: 'Order', query: { status: settled.value.how === 'paid' ? 1 : 0 } })
  })

  /** Paid, and this screen says so. */
  const stayed = computed(() => !!settled.value && stays(settled.value))

  return { paying, unpaid, stayed, submit }
}
