import type { State } from '..'
import { addAccountSamples } from './account'
import { addBookingSamples } from './booking'
import { addCouriersSamples } from './couriers'
import { addCrowdfundingSamples } from './crowdfunding'
import { addDistributionSamples } from './distribution'
import { addFlashSalesSamples } from './flashSales'
import { addGamesSamples } from './games'
import { addGroupsSamples } from './groups'
import { addMerchantShopsSamples } from './merchantShops'
import { addOrderSamples } from './orders'
import { addPointsSamples } from './points'
import { addFirstRecharges, addWalletSamples } from './wallet'

/** Who is in the mall, and what has happened there before it opened. */
export function addSamples(state: State) {
  addOrderSamples(state)
  addAccountSamples(state)
  addWalletSamples(state)
  addCouriersSamples(state)
  addDistributionSamples(state)
  addMerchantShopsSamples(state)
  addGroupsSamples(state)
  addFlashSalesSamples(state)
  addPointsSamples(state)
  addGamesSamples(state)
  addBookingSamples(state)
  addCrowdfundingSamples(state)
  addFirstRecharges(state)
  // Their states are to be looked at; the merchants leave them alone.
  state.tasks = []
}
