import type { CartLine } from './cart'
import { createCategories } from './categories'
import { createCoupons, type OwnedCoupon } from './coupons'
import { createGoods } from './goods'
import { createBrands, createMerchants } from './merchants'
import { createMembers } from './people'
import { createShops } from './shops'
import { createStores } from './stores'

/** All that a mall remembers. */
export function createState() {
  const categories = createCategories()
  let last = 1000
  return {
    /** The time, which a test may set. */
    now: () => Date.now(),
    /** An id that nothing else has. */
    newId: () => ++last,
    members: createMembers(),
    stores: createStores(),
    categories,
    goods: createGoods(categories),
    brands: createBrands(),
    merchants: createMerchants(),
    shops: createShops(),
    coupons: createCoupons(),
    ownedCoupons: [] as OwnedCoupon[],
    cart: [] as CartLine[],
    /** The lines scanned in a shop. */
    offlineCart: [] as CartLine[],
  }
}

export type State = ReturnType<typeof createState>
