import type { State } from '../state'
import { join } from '../state/people'
import { addServiceSamples } from './samples/service'

/** Who and what there is to see of live rooms, videos and customer service. */
export function addLiveSamples(state: State) {
  join(state, 110, '陆星野', 'star', { is_anchor: 1 })
  addServiceSamples(state)
}
