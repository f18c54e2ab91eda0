import type { Group } from './groups'
import { createOffers } from './offers'

/** What the mall remembers of group buying. */
export const createGroups = () => ({ offers: createOffers(), list: [] as Group[] })
