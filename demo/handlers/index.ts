/*
 * Gathers the handler tables of the demo into one flat list. Some modules export a single table,
 * which is placed as it is, and others export an array of tables, which has to be spread. A module
 * has to be both imported and listed here to take part.
 */
import type { ApiTable } from '../../src/shell/api'
import type { Handlers } from '../answer'
import { accountHandlers } from './account'
import { addresses } from './addresses'
import { afterSale } from './afterSale'
import { articles } from './articles'
import { auth } from './auth'
import { bookingHandlers } from './booking'
import { campaignOrders } from './campaignOrders'
import { cart } from './cart'
import { checkout } from './checkout'
import { coupons } from './coupons'
import { couriersHandlers } from './couriers'
import { crowdfundingHandlers } from './crowdfunding'
import { distributionHandlers } from './distribution'
import { flashSalesHandlers } from './flashSales'
import { gamesHandlers } from './games'
import { goods } from './goods'
import { goodsLists } from './goodsLists'
import { groupsHandlers } from './groups'
import { merchants } from './merchants'
import { merchantShopsHandlers } from './merchantShops'
import { moneyOrders } from './moneyOrders'
import { orders } from './orders'
import { pages } from './pages'
import { payment } from './payment'
import { people } from './people'
import { pointsHandlers } from './points'
import { quick } from './quick'
import { reviews } from './reviews'
import { shop } from './shop'
import { stores } from './stores'
import { walletHandlers } from './wallet'
import { wechat } from './wechat'

/**
 * Tables may share an outer key: `shop`, `goods` and `pages` each have a `default`. They stay
 * separate entries because spreading them into one object would let a later `default` replace an
 * earlier one whole. Whoever reads the list has to look through the tables or merge them one level
 * deeper.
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
  ...accountHandlers,
  ...walletHandlers,
  ...couriersHandlers,
  ...distributionHandlers,
  ...merchantShopsHandlers,
  ...groupsHandlers,
  ...flashSalesHandlers,
  ...pointsHandlers,
  ...gamesHandlers,
  ...bookingHandlers,
  ...crowdfundingHandlers,
]
