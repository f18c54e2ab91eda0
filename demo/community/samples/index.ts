import type { State } from '../../state'
import { addFeedMembers } from './members'

/** Who and what there is to see of the community. */
export function addCommunitySamples(state: State) {
  addFeedMembers(state)
}
