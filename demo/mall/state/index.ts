import { createOwnStates } from '../../ownStates'
import { createAddresses } from './addresses'
import type { Application } from './applications'
import { createArticles } from './articles'
import { createCart, type CartLine } from './cart'
import { createCategories } from './categories'
import type { SentCode } from './codes'
import { createComments } from './comments'
import { createCoupons, type OwnedCoupon } from './coupons'
import { createGoods } from './goods'
import type { Later } from './later'
import type { Movement } from './ledger'
import { createBrands, createMerchants } from './merchants'
import type { Order } from './orders'
import { createMembers } from './people'
import { createPrizes } from './prizes'
import type { Refund } from './refunds'
import { addSamples } from './samples'
import { createShops } from './shops'
import { createStores } from './stores'

/** Ids that are made once the mall is open begin here, however many samples there are. */
const LAST_SAMPLE = 100_000

/** All that a mall remembers. */
export function createState() {
  const categories = createCategories()
  const goods = createGoods(categories)
  // Members from 100 on have the orders 10000 and up.
  let last = 50_000
  const state = {
    /** The time, which a test may set. */
    now: () => Date.now(),
    /** Where the mall is reached: codes hold addresses. */
    origin: 'http://localhost:5180',
    /** An id that nothing else has. */
    newId: () => ++last,
    members: createMembers(),
    addresses: createAddresses(),
    /** The SMS codes on their way, by number. */
    codes: new Map<string, SentCode>(),
    /** 1: people may sign in by password and through Apple on the phone's login screen. */
    password_login: 1,
    stores: createStores(),
    categories,
    goods,
    comments: createComments(goods),
    /** The goods that members like, and the goods (type 0) and shops (type 1) they looked at, newest first. */
    favorites: [] as { member_id: number; goods_id: number }[],
    visits: [] as { log_id: number; member_id: number; type: number; id: number; time: number }[],
    brands: createBrands(),
    merchants: createMerchants(),
    shops: createShops(),
    applications: [] as Application[],
    articles: createArticles(),
    coupons: createCoupons(),
    ownedCoupons: [] as OwnedCoupon[],
    /** Payments that the phone was asked to make: what happens once they are made, by their id. */
    payments: new Map<string, () => void>(),
    cart: createCart(),
    /** The lines scanned in a shop. */
    offlineCart: [] as CartLine[],
    /** Everything that was earned and spent. */
    ledger: [] as Movement[],
    orders: [] as Order[],
    /** What was answered to submissions that were accepted, by who sent them and their key. */
    submissions: new Map<string, unknown>(),
    prizes: createPrizes(),
    /** What members earned by walking, by their id. */
    stepCoins: new Map([[1, 3000]]),
    refunds: [] as Refund[],
    ...createOwnStates(),
    /** Merchants send parcels and decide on requests by themselves; see later.ts. MERCHANT=off stops them. */
    merchantAtWork: process.env.MERCHANT !== 'off',
    tasks: [] as Later[],
  }
  addSamples(state)
  last = LAST_SAMPLE
  return state
}

export type State = ReturnType<typeof createState>
