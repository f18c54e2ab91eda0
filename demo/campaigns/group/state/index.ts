import type { Group } from './groups'
import { createOffers } from './offers'

/** What the mall remembers of group buying. */
export const createGroup = () => ({ offers: createOffers(), list: [] as Group[] })
