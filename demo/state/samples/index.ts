import type { State } from '..'
import { subjects } from '../../subjects'
import { addFirstRecharges } from '../../wallet/samples'
import { addOrderSamples } from './orders'

/** Who is in the mall, and what has happened there before it opened. */
export function addSamples(state: State) {
  addOrderSamples(state)
  for (const { samples } of subjects) samples?.(state)
  addFirstRecharges(state)
  // Their states are to be looked at; the merchants leave them alone.
  state.tasks = []
}
