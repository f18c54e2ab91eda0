import type { State } from '.'
import { endProjects } from '../crowdfunding/state/support'

/** What somebody else does some seconds after a shopper's step. */
export interface Later {
  at: number
  run: () => void
}

export const later = ({ tasks, now }: State, seconds: number, run: () => void) =>
  void tasks.push({ at: now() + seconds * 1000, run })

/** Lets happen whose time has come. Without a merchant at work all of it waits. */
export function catchUp(state: State) {
  endProjects(state)
  if (!state.merchantAtWork) return
  const due = state.tasks.filter(({ at }) => at <= state.now())
  state.tasks = state.tasks.filter((task) => !due.includes(task))
  due.forEach(({ run }) => run())
}
