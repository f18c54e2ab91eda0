import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'
import type { Member } from '../../mall/state/people'

/** Whom the members of a list have brought to the mall. */
const broughtBy = ({ members }: State, above: Member[]) =>
  members.filter(({ parent_id }) => parent_id && above.some(({ id }) => id === Number(parent_id)))

/** The members of a distributor's team, a list for each level. */
export function teamOf(state: State, member: Member, levels: number) {
  const team: Member[][] = []
  let above = [member]
  for (let level = 0; level < levels; level++) team.push((above = broughtBy(state, above)))
  return team
}

const ADMITS_AFTER = 15

/** Somebody wants to become a distributor; the office looks at it. */
export function askToShare(state: State, member: Member) {
  member.is_distributor = 2
  later(state, ADMITS_AFTER, () => decideSharing(member, true))
}
export function decideSharing(member: Member, agreed: boolean) {
  if (Number(member.is_distributor) === 2) member.is_distributor = agreed ? 1 : 0
}
