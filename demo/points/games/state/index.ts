import type { Envelope } from './envelopes'
import type { Entry, Lottery } from './lotteries'
import type { Card, Play, Winner } from './play'

/** What the mall remembers of lotteries, pond, scratch cards and envelopes. */
export const createGames = () => ({
  /** Chance, from 0 to 1; a test may play it. */
  random: () => Math.random(),
  lotteries: [] as Lottery[],
  entries: [] as Entry[],
  plays: [] as Play[],
  /** The card that each member has in hand. */
  cards: [] as Card[],
  winners: [] as Winner[],
  envelopes: [] as Envelope[],
})
