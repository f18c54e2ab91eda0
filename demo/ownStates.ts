import { createMoney } from './account/money/state'
import { createAccount } from './account/state'
import { createCrowdfund } from './booking/crowdfund/state'
import { createBooking } from './booking/state'
import { createGroup } from './campaigns/group/state'
import { createCampaigns } from './campaigns/state'
import { createCommunity } from './community/state'
import { createDistribution } from './distribution/state'
import { createLive } from './live/state'
import { createMerchantOffice } from './merchant-office/state'
import { createMerchant } from './merchant/state'
import { createGames } from './points/games/state'
import { createPoints } from './points/state'
import { createWork } from './work/state'

/** What the subjects remember. A list of its own: their other parts stand on all that the mall remembers. */
export const createOwnStates = () => ({
  account: createAccount(),
  money: createMoney(),
  work: createWork(),
  distribution: createDistribution(),
  merchant: createMerchant(),
  group: createGroup(),
  campaigns: createCampaigns(),
  points: createPoints(),
  games: createGames(),
  booking: createBooking(),
  crowdfund: createCrowdfund(),
  merchantOffice: createMerchantOffice(),
  community: createCommunity(),
  live: createLive(),
})
