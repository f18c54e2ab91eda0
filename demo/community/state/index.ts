import { createBoard } from './board'
import { createFeed } from './feed'
import type { Message } from './messages'

/** What the mall remembers of the community. */
export const createCommunity = () => ({
  ...createFeed(),
  board: createBoard(),
  /** Newest last. */
  messages: [] as Message[],
})
