import type { GetEntry, Numeric } from '@/shell/api/entry'
import { send } from '@/shell/asking/client'
import { idOf, listOf } from '@/shell/utils'
import type { PaidOrders } from './doubt'
import type { PayKind } from './kind'

/** Where the orders of a kind stand that wait for their payment. */
export type OpenOrders = GetEntry<{ status: Numeric; page: number }, { list: { id: Numeric }[] }>

async function idsIn(list: OpenOrders) {
  const answer = await send(list, { status: 0, page: 1 }, { mayBeEmpty: true })
  return answer?.code === 0 ? listOf(answer.data?.list).map(({ id }) => idOf(id)) : undefined
}

/**
 * To be called before an order is submitted whose submission names none. Gives what finds it afterwards: the one that stands
 * there since. It may be on another page, or come late; then nobody knows its id. A submission that `repeats` another one may
 * tell of an order that stood there before: of the newest, or where there is none, of one that `isOver`.
 */
export function watchOpen({ list, orders }: Pick<PayKind, 'list' | 'orders'>) {
  const before = orders && idsIn(orders)
  return async (repeats = false): Promise<PaidOrders & { isOver: boolean }> => {
    const [known, now] = await Promise.all([before, orders && idsIn(orders)])
    const since = known && now?.filter((id) => !known.includes(id))
    const found = repeats && !since?.length ? now?.slice(0, 1) : since
    return { list, ids: found?.length === 1 ? found : [], isOver: repeats && now?.length === 0 }
  }
}
