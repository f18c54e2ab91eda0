import { createOffers, type Bargain } from './bargains'

/** What the mall remembers of flash sales and bargains. Flash sales follow from the clock and the orders. */
export const createCampaigns = () => ({
  offers: createOffers(),
  bargains: [] as Bargain[],
})
