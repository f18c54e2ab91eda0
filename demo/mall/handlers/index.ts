/*
 * Gathers the handlers of the mall and of the subjects into one list for whatever answers the
 * requests.
 */
import type { ApiTable } from '../../../src/shell/api'
import { subjects } from '../../subjects'
import type { Handlers } from '../answer'
import { addresses } from './addresses'
import { afterSale } from './afterSale'
import { articles } from './articles'
import { auth } from './auth'
import { campaignOrders } from './campaignOrders'
import { cart } from './cart'
import { checkout } from './checkout'
import { coupons } from './coupons'
import { goods } from './goods'
import { goodsLists } from './goodsLists'
import { merchants } from './merchants'
import { moneyOrders } from './moneyOrders'
import { orders } from './orders'
import { pages } from './pages'
import { payment } from './payment'
import { people } from './people'
import { quick } from './quick'
import { reviews } from './reviews'
import { shop } from './shop'
import { stores } from './stores'
import { wechat } from './wechat'

/**
 * Some entries share a top-level key, as goods and goodsLists do with default, and hold different
 * actions under it. Joining them by that key alone would lose actions. The subjects come last,
 * each adding its own array of handlers, flattened into this one.
 */
export const handlers: Handlers<typeof ApiTable>[] = [
  shop,
  goods,
  goodsLists,
  quick,
  pages,
  people,
  auth,
  addresses,
  stores,
  cart,
  checkout,
  payment,
  merchants,
  coupons,
  articles,
  orders,
  afterSale,
  reviews,
  campaignOrders,
  moneyOrders,
  wechat,
  ...subjects.flatMap((subject) => subject.handlers),
]
