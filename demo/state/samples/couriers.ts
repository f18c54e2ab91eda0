import type { State } from '..'
import { join } from '../people'

/** Who and what there is to see of couriers and clerks. */
export function addCouriersSamples(state: State) {
  join(state, 20, '马行远', 'horse-face', { is_delivery: 1 })
  join(state, 21, '孙明朗', 'sun-with-face', { clerk_shop_id: 1 })
}
