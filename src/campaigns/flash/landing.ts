import type { PayOutcome } from '@/pay/kind'
import type { Place } from '@/shell/screens/place'

/** Where the checkout of a flash sale leads. */
export const landing = ({ how }: PayOutcome): Place => ({
  name: 'MsOrder',
  query: { status: how === 'paid' ? 1 : 0 },
})
