import type { State } from '..'
import { join } from '../people'

/** Who and what there is to see of the member centre. */
export function addAccountSamples(state: State) {
  join(state, 10, '何晚晴', 'owl', { money: 520, integral: 1600, level: 1, level_name: '银卡会员' })
}
