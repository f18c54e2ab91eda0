import type { State } from '.'
import { endProjects } from '../../booking/crowdfund/state/support'

/** What somebody else does some seconds after a shopper's step. */
export interface Later {
  at: number
  run: () => void
}

export const later = ({ tasks, now }: State, seconds: number, run: () => void) =>
  void tasks.push({ at: now() + seconds * 1000, run })

export const worksByHand = ({ merchants }: State, mch_id: number) =>
  !!merchants.find(({ id }) => id === mch_id)?.by_hand

/** What a merchant does some seconds after a buyer's step, unless somebody does it by hand. */
export function merchantDoes(state: State, mch_id: number, seconds: number, run: () => void) {
  if (!worksByHand(state, mch_id)) later(state, seconds, run)
}

/** Lets happen whose time has come. Without a merchant at work all of it waits. */
export function catchUp(state: State) {
  endProjects(state)
  if (!state.merchantAtWork) return
  const due = state.tasks.filter(({ at }) => at <= state.now())
  state.tasks = state.tasks.filter((task) => !due.includes(task))
  due.forEach(({ run }) => run())
}
