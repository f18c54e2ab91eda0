import { createBoard } from './board'
import { createFeed } from './feed'

/** What the mall remembers of the community. */
export const createCommunity = () => ({
  ...createFeed(),
  board: createBoard(),
})
