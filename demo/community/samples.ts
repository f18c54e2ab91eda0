import type { State } from '../state'
import { join } from '../state/people'

/** Who and what there is to see of the community. */
export function addCommunitySamples(state: State) {
  join(state, 95, '简小渔', 'fish')
}
