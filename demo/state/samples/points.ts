import type { State } from '..'
import { join } from '../people'

/** Who and what there is to see of points, coupons and games. */
export function addPointsSamples(state: State) {
  join(state, 50, '苏晓棠', 'hamster', { money: 300, integral: 5200 })
}
