import { computed, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { $toast } from '@/shell/screens/feedback'
import { whileShown } from '@/shell/screens/screens'
import { useNow } from '@/shell/texts/ticker'
import { isOn, sameId } from '@/shell/utils'
import { doubtsOf, endDoubt, isFresh } from './doubt'
import type { PayKind } from './kind'
import { useOrdersUnderWay } from './underWay'

/** What a list or an order's own screen tells of its payment. */
interface Shown {
  order_id?: Numeric
  id?: Numeric
  is_pay?: Numeric
  is_cancel?: Numeric
  /** The code of the way of paying. */
  pay_type?: Numeric
  /** How far a group-buy order has come: 1 until it is paid. */
  status?: Numeric
}
const CASH_ON_DELIVERY = 2
const idOf = ({ order_id, id }: Shown) => order_id ?? id ?? 0
const isPaid = ({ is_pay, pay_type, status }: Shown) =>
  isOn(is_pay) || Number(pay_type) === CASH_ON_DELIVERY || Number(status) > 1

/** The tab of every list where orders come to that have been paid. */
const PAID = 1
/** The first and the longest time between two questions, in seconds. */
const FIRST = 1
const MOST = 30

/** Ends the doubts that the mall has settled by what it tells of orders. */
function useSettled(kind: Pick<PayKind, 'list'>, rows: Ref<Shown[]>) {
  const underWay = useOrdersUnderWay()
  watch(
    rows,
    (shown) => {
      for (const { id } of doubtsOf(kind)) {
        const row = shown.find((each) => sameId(idOf(each), id))
        if (!row || !(isPaid(row) || isOn(row.is_cancel))) continue
        endDoubt({ ...kind, ids: [id] })
        underWay.endOrder(kind, id, { how: isPaid(row) ? 'paid' : 'unpaid' })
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
  kind: Pick<PayKind, 'list'>,
  { rows, status, renew }: { rows: Ref<Shown[]>; status?: Readonly<Ref<number>>; renew: () => unknown },
) {
  useSettled(kind, rows)
  const now = useNow()
  const fresh = computed(() => doubtsOf(kind).filter((doubt) => isFresh(doubt, now.value)))
  const isShown = (id: Numeric) => rows.value.some((row) => sameId(idOf(row), id))
  /** Those that this screen waits for. After each word of the phone it begins anew. */
  const awaited = computed(() =>
    fresh.value
      .filter(({ id }) => status?.value === PAID || isShown(id))
      .map(({ id, at }) => `${id} ${at}`)
      .join(),
  )

  /** Whoever has just paid looks for the order where it isn't yet. */
  const isMissing = () => status?.value === PAID && fresh.value.some(({ id, paid }) => paid && !isShown(id))

  whileShown(() => {
    let timer = 0
    let round = 0
    function wait(seconds: number, mine: number) {
      timer = window.setTimeout(async () => {
        await renew()
        if (mine !== round) return
        if (seconds === FIRST && isMissing()) $toast('付款确认中，订单稍后出现在这里')
        wait(Math.min(2 * seconds, MOST), mine)
      }, seconds * 1000)
    }
    function begin() {
      clearTimeout(timer)
      round++
      if (awaited.value) wait(FIRST, round)
    }
    const stop = watch(awaited, begin, { immediate: true })
    return () => {
      stop()
      clearTimeout(timer)
      round++
    }
  })

  /** Such an order offers nothing: neither a second payment nor a cancellation of what may be paid. */
  const isInDoubt = (id: Numeric) => fresh.value.some((doubt) => sameId(doubt.id, id))
  /** How an order stands, where the mall says `text` of it. */
  const statusOf = (id: Numeric, text: string) => (isInDoubt(id) ? '支付确认中' : text)
  return { isInDoubt, statusOf }
}

/** The same for an order's own screen. */
export const useOrderDoubt = (
  kind: Pick<PayKind, 'list'>,
  order: Ref<Shown | undefined>,
  renew: () => unknown,
) => useDoubts(kind, { rows: computed(() => (order.value ? [order.value] : [])), renew })
