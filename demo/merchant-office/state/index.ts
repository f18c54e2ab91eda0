import type { PickupApplication, Supplier } from './applicants'
import { createEditedGoods } from './goods'

/** What the mall remembers of merchants' offices. */
export const createMerchantOffice = () => ({
  suppliers: [] as Supplier[],
  pickupPoints: [] as PickupApplication[],
  editedGoods: createEditedGoods(),
})
