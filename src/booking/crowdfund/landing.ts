import type { PayOutcome } from '@/pay/kind'
import type { Place } from '@/shell/screens/place'

/** Where the checkout leads. The list shows all orders, however the payment ended. */
export const landing = ({ how }: PayOutcome): Place => ({
  name: 'CrowdfundOrderList',
  query: { status: how === 'paid' ? 1 : 0 },
})
