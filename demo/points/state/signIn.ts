import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'

const DAY = 86_400_000

export const signInRules = { points: 5, reward: 20, days: 7 }

export const dayOf = (time: number) => timeText(time).slice(0, 10)
export const daysOf = ({ points }: State, member_id: number) =>
  new Set(points.signed.filter((each) => each.member_id === member_id).map(({ day }) => day))

/** How many days in a row end on a day, or on the one before while that is still to be signed. */
export function runOf(signed: Set<string>, day: string) {
  let time = Date.parse(day)
  const earlier = () => new Date((time -= DAY)).toISOString().slice(0, 10)
  let run = signed.has(day) ? 1 : 0
  while (signed.has(earlier())) run++
  return run
}
