import type { PayOutcome } from '@/pay/kind'
import type { GroupBuyType } from '@/shell/api/records/groups'
import type { Place } from '@/shell/screens/place'
import { COMPLETE } from './ptButtons'

/** Where a checkout leads: to the group only where no phone stood between the payment and the mall. */
export function landing({ how, way, order_id }: PayOutcome, type?: GroupBuyType): Place {
  const list = (status: number): Place => ({ name: 'PtOrder', query: { status } })
  if (how !== 'paid') return list(0)
  // What is bought alone waits for no group, whichever way it was paid.
  if (type === 'ONLY_BUY') return list(COMPLETE)
  // Without a way it was paid elsewhere, and the mall knows of it.
  if (way && way !== 'balance' && way !== 'cash') return list(1)
  return { name: 'PtGroupDetail', query: { oid: order_id } }
}
