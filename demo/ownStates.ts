import { createAccount } from './account/state'
import { createBooking } from './booking/state'
import { createCommunity } from './community/state'
import { createCouriers } from './couriers/state'
import { createCrowdfunding } from './crowdfunding/state'
import { createDistribution } from './distribution/state'
import { createFlashSales } from './flashSales/state'
import { createGames } from './games/state'
import { createGroups } from './groups/state'
import { createLive } from './live/state'
import { createMerchantOffice } from './merchantOffice/state'
import { createMerchantShops } from './merchantShops/state'
import { createPoints } from './points/state'
import { createWallet } from './wallet/state'

/** What the subjects remember. A list of its own: their other parts stand on all that the mall remembers. */
export const createOwnStates = () => ({
  account: createAccount(),
  wallet: createWallet(),
  couriers: createCouriers(),
  distribution: createDistribution(),
  merchantShops: createMerchantShops(),
  groups: createGroups(),
  flashSales: createFlashSales(),
  points: createPoints(),
  games: createGames(),
  booking: createBooking(),
  crowdfunding: createCrowdfunding(),
  merchantOffice: createMerchantOffice(),
  community: createCommunity(),
  live: createLive(),
})
