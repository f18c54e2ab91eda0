import type { GetEntry, Numeric } from '@/shell/api/entry'
import { send } from '@/shell/asking/client'
import { earlierTry } from '@/shell/asking/submissions'
import { useStore } from '@/shell/store'
import { idOf, listOf } from '@/shell/utils'
import { doubtsOf, type PaidOrders } from './doubt'
import type { PayKind } from './kind'

/** Where the orders of a kind stand that wait for their payment. */
export type OpenOrders = GetEntry<{ status: Numeric; page: number }, { list: { id: Numeric }[] }>

async function idsIn(list: OpenOrders) {
  const answer = await send(list, { status: 0, page: 1 }, { mayBeEmpty: true })
  return answer?.code === 0 ? listOf(answer.data?.list).map(({ id }) => idOf(id)) : undefined
}

/**
 * After a look that was refused or lost: the same again after 1, 2, 4 … seconds, unless somebody else has signed in by then. An
 * order without an id would be sold once more in its list.
 */
async function idsLater(list: OpenOrders) {
  const store = useStore()
  const { owner } = store
  for (let wait = 1; wait < 64; wait *= 2) {
    await new Promise((next) => setTimeout(next, wait * 1000))
    const ids = store.owner === owner ? await idsIn(list) : []
    if (ids) return store.owner === owner ? ids : []
  }
}

/** What was open before the first try of a submission. Nobody knows after a reload. */
const beforeFirst = new Map<string, ReturnType<typeof idsIn> | undefined>()

/**
 * For orders whose submission names none; to be called with their checkout, and what that gives with the `same` that is about
 * to be submitted. Then it finds the order: the one that is open since, or where nobody could look before, the newest. It may
 * be on another page, or come late; then nobody knows its id. A submission that `repeats` another one tells of the first try's
 * order, which may be paid for by now without an answer, or `isOver`.
 */
export function watchOpen({ submit, list, orders }: Pick<PayKind, 'list' | 'orders'> & { submit: string }) {
  const before = orders && idsIn(orders)
  return (same: unknown) => {
    const { id: submission, since, isLost } = earlierTry(submit, same)
    if (!isLost) beforeFirst.set(submission, before)
    const first = beforeFirst.get(submission)
    return async (repeats = false): Promise<PaidOrders & { isOver: boolean }> => {
      const [atFirst, here, soon] = await Promise.all([first, before, orders && idsIn(orders)])
      const now = soon ?? (orders && !repeats ? await idsLater(orders) : undefined)
      const known = atFirst ?? here
      const others = known ? listOf(now).filter((id) => !known.includes(id)) : []
      const doubts = repeats ? doubtsOf({ list }).filter(({ at }) => at >= since) : []
      const doubted = doubts.map(({ id }) => idOf(id)).filter((id) => !atFirst?.includes(id))
      const found = new Set([...others, ...doubted])
      if (!found.size && !atFirst && soon?.length) found.add(soon[0]!)
      return { list, ids: found.size === 1 ? [...found] : [], isOver: repeats && !!now && !found.size }
    }
  }
}
