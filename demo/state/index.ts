import { createMembers } from './people'
import { createStores } from './stores'

/** All that a mall remembers. */
export const createState = () => ({
  members: createMembers(),
  stores: createStores(),
})

export type State = ReturnType<typeof createState>
