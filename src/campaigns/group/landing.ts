import type { PayOutcome } from '@/pay/kind'
import type { GroupBuyType } from '@/shell/api/records/groups'
import type { Place } from '@/shell/screens/place'
import { ALL, COMPLETE, FORMING, UNPAID } from './ptButtons'

/**
 * The tab of the order list where a new order stands once it is paid. What is bought alone waits for no group, and whoever
 * joins one may have taken its last seat.
 */
export function paidTabOf(type?: GroupBuyType) {
  if (type === 'ONLY_BUY') return COMPLETE
  return type === 'GROUP_BUY_C' ? ALL : FORMING
}

/** Where a checkout leads: to the group only where no phone stood between the payment and the mall. */
export function landing({ how, way, order_id }: PayOutcome, type?: GroupBuyType): Place {
  const list = (status: number): Place => ({ name: 'PtOrder', query: { status } })
  if (how !== 'paid') return list(UNPAID)
  // Without a way it was paid elsewhere, and the mall knows of it.
  const isKnown = !way || way === 'balance' || way === 'cash'
  if (type === 'ONLY_BUY' || !isKnown) return list(paidTabOf(type))
  return { name: 'PtGroupDetail', query: { oid: order_id } }
}
