import type { PickupApplication, Supplier } from './applicants'

/** What the mall remembers of merchants' offices. */
export const createMerchantOffice = () => ({
  suppliers: [] as Supplier[],
  pickupPoints: [] as PickupApplication[],
})
