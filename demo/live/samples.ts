import type { State } from '../mall/state'
import { addAnchorSamples } from './samples/anchors'
import { addArticles } from './samples/articles'
import { addServiceSamples } from './samples/service'

/** Who and what there is to see of live rooms, videos and customer service. */
export function addLiveSamples(state: State) {
  addAnchorSamples(state)
  addServiceSamples(state)
  addArticles(state)
}
