import { computed, ref, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { useNow } from '@/shell/texts/ticker'
import { sameId } from '@/shell/utils'
import { doubtsOf, isFresh } from './doubt'
import type { PayKind } from './kind'
import { endOf, orderIdOf, standingOf, type OrderState } from './standing'
import { useOrdersUnderWay } from './underWay'
import { useAskedAgain } from './useAskedAgain'

/** The tab where orders come to that have been paid; see `PayKind` for those that don't. */
const PAID = 1

/** Ends the doubts that the mall has settled by what it tells of orders. */
function useSettled(kind: Pick<PayKind, 'list'>, rows: Ref<OrderState[]>) {
  const underWay = useOrdersUnderWay()
  watch(
    rows,
    (shown) => {
      for (const { id } of doubtsOf(kind)) {
        const row = shown.find((each) => sameId(orderIdOf(each), id))
        const end = row && endOf(kind, row)
        if (end) underWay.settle(kind, id, end)
      }
    },
    { immediate: true },
  )
}

/**
 * For what shows orders that can be paid. While one of them is in doubt it is asked for again and again, and the tab where
 * it will come to, too.
 */
export function useDoubts(
  kind: Pick<PayKind, 'list' | 'look'>,
  { rows, status, renew }: { rows: Ref<OrderState[]>; status?: Readonly<Ref<number>>; renew: () => unknown },
) {
  useSettled(kind, rows)
  const underWay = useOrdersUnderWay()
  const now = useNow()
  const fresh = computed(() => doubtsOf(kind).filter((doubt) => isFresh(doubt, now.value)))
  const isShown = (id: Numeric) => rows.value.some((row) => sameId(orderIdOf(row), id))
  const comesHere = ({ paidTab = PAID }: { paidTab?: number }) => status?.value === paidTab
  /** Those that this screen waits for. After each word of the phone it begins anew. */
  const awaited = computed(() =>
    fresh.value
      .filter((doubt) => comesHere(doubt) || isShown(doubt.id))
      .map(({ id, at }) => `${id} ${at}`)
      .join(),
  )

  /** Whoever has just paid looks for the order where it isn't yet, unless it stands somewhere else by now. */
  const missing = computed(() =>
    fresh.value.filter((doubt) => doubt.paid && comesHere(doubt) && !isShown(doubt.id)),
  )
  const looked = ref(false)
  async function lookForMissing() {
    for (const { id } of missing.value) {
      const { end } = await standingOf(kind, [id])
      if (end) underWay.settle(kind, id, end)
    }
    looked.value = true
  }
  useAskedAgain(awaited, renew, lookForMissing)
  /** Stands above a list that doesn't show yet what was paid. */
  const soon = computed(() => (looked.value && missing.value.length ? '付款确认中，订单稍后出现在这里' : ''))

  /** Such an order offers nothing: neither a second payment nor a cancellation of what may be paid. */
  const isInDoubt = (id: Numeric) => fresh.value.some((doubt) => sameId(doubt.id, id))
  /** How an order stands, where the mall says `text` of it. */
  const statusOf = (id: Numeric, text?: string | null) => (isInDoubt(id) ? '支付确认中' : (text ?? ''))
  return { isInDoubt, statusOf, soon }
}

/** The same for an order's own screen. */
export const useOrderDoubt = (
  kind: Pick<PayKind, 'list'>,
  order: Ref<OrderState | undefined>,
  renew: () => unknown,
) => useDoubts(kind, { rows: computed(() => (order.value ? [order.value] : [])), renew })
