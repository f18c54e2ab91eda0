import type { MemberCard, SaleCard } from './cards'
import { createStoredValue } from './storedValue'

/** What the mall remembers of balance, levels and cards. */
export const createMoney = () => ({
  memberCards: [] as MemberCard[],
  saleCards: [] as SaleCard[],
  storedValue: createStoredValue(),
})
