import { createOffers } from './offers'

/** What the mall remembers of its points mall and of the daily sign-in. */
export const createPoints = () => ({
  offers: createOffers(),
  /** The days on which members signed in, as "2026-12-31". */
  signed: [] as { member_id: number; day: string }[],
})
