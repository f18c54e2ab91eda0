import type { State } from '..'
import { addAccountSamples } from './account'
import { addBookingSamples } from './booking'
import { addCampaignsSamples } from './campaigns'
import { addCouriersSamples } from './couriers'
import { addDistributionSamples } from './distribution'
import { addMerchantShopsSamples } from './merchantShops'
import { addOrderSamples } from './orders'
import { addPointsSamples } from './points'

/** Who is in the mall, and what has happened there before it opened. */
export function addSamples(state: State) {
  addOrderSamples(state)
  addAccountSamples(state)
  addCouriersSamples(state)
  addDistributionSamples(state)
  addMerchantShopsSamples(state)
  addCampaignsSamples(state)
  addPointsSamples(state)
  addBookingSamples(state)
  // Their states are to be looked at; the merchants leave them alone.
  state.tasks = []
}
