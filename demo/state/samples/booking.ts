import type { State } from '..'
import { join } from '../people'

/** Who and what there is to see of bookings and crowdfunding. */
export function addBookingSamples(state: State) {
  join(state, 60, '方可可', 'bear', { money: 900, integral: 700 })
}
