import type { State } from '..'
import { Refusal } from '../../answer'
import { later } from '../later'
import type { Member } from '../people'

/** The mall decides on an application some seconds later; a mall store may take everybody at once. */
export function becomeDistributor(state: State, member: Member, atOnce = false) {
  if (Number(member.is_distributor)) throw new Refusal('您已经申请过了')
  member.is_distributor = atOnce ? 1 : 2
  if (!atOnce) later(state, 10, () => (member.is_distributor = 1))
}
