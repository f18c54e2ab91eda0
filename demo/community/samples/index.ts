import type { State } from '../../mall/state'
import { addFeedArticles } from './articles'
import { addBoardSamples } from './board'
import { addFeedMembers } from './members'
import { addMessages } from './messages'

/** Who and what there is to see of the community. */
export function addCommunitySamples(state: State) {
  addFeedMembers(state)
  addFeedArticles(state)
  addBoardSamples(state)
  addMessages(state)
}
