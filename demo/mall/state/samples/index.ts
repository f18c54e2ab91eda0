import type { State } from '..'
import { addFirstRecharges } from '../../../account/money/samples'
import { subjects } from '../../../subjects'
import { addOrderSamples } from './orders'

/** Who is in the mall, and what has happened there before it opened. */
export function addSamples(state: State) {
  addOrderSamples(state)
  for (const { samples } of subjects) samples?.(state)
  addFirstRecharges(state)
  // Their states are to be looked at; the merchants leave them alone.
  state.tasks = []
}
