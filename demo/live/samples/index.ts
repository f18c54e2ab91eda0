import type { State } from '../../mall/state'
import { addAnchorSamples } from './anchors'
import { addArticles } from './articles'
import { addServiceSamples } from './service'

/** Who and what there is to see of live rooms, videos and customer service. */
export function addLiveSamples(state: State) {
  addAnchorSamples(state)
  addServiceSamples(state)
  addArticles(state)
}
