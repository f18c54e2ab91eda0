import type { State } from '..'
import { join } from '../people'

/** Who and what there is to see of group buying. */
export function addGroupsSamples(state: State) {
  join(state, 40, '罗一鸣', 'penguin', { money: 800, integral: 900 })
}
