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

/** The same after a look that was refused or lost: every two seconds, for a minute, unless somebody else signs in. */
async function idsLater(list: OpenOrders) {
  const store = useStore()
  const { owner } = store
  for (let look = 0; look < 30; look++) {
    await new Promise((next) => setTimeout(next, 2000))
    const ids = await idsIn(list)
    if (store.owner !== owner) return
    if (ids) return ids
  }
}

/** What was open before the first try of a submission. Nobody knows after a reload. */
const beforeFirst = new Map<string, ReturnType<typeof idsIn> | undefined>()

/**
 * For orders whose submission names none; to be called with their checkout, and what that gives with the `same` that is about
 * to be submitted. Then it finds the order: the newest that is open since, or at all where nobody could look before. It may be
 * on another page, or come late; then nobody knows its id. A submission that `repeats` another one tells of the first try's
 * order, which may be paid for by now without an answer, or `isOver`.
 */
export function watchOpen({ submit, list, orders }: Pick<PayKind, 'list' | 'orders'> & { submit: string }) {
  const before = orders && idsIn(orders)
  return (same: unknown) => {
    const { id: submission, since: begun, isLost } = earlierTry(submit, same)
    if (!isLost) beforeFirst.set(submission, before)
    const first = beforeFirst.get(submission)
    return async (repeats = false): Promise<PaidOrders & { isOver: boolean }> => {
      const [atFirst, here, soon] = await Promise.all([first, before, orders && idsIn(orders)])
      const now = soon ?? (orders && !repeats ? await idsLater(orders) : undefined)
      const known = atFirst ?? here
      const since = known ? listOf(now).filter((id) => !known.includes(id)) : listOf(now).slice(0, 1)
      if (!repeats) return { list, ids: since.slice(0, 1), isOver: false }
      const doubts = doubtsOf({ list }).filter(({ at }) => at >= begun)
      const doubted = doubts.map(({ id }) => idOf(id)).filter((id) => !atFirst?.includes(id))
      const found = new Set([...since, ...doubted])
      if (!found.size && !atFirst && now?.length) found.add(now[0]!)
      return { list, ids: found.size === 1 ? [...found] : [], isOver: !!now && !found.size }
    }
  }
}
