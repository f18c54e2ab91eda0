import type { Subject } from '../subject'
import { communityHandlers } from './handlers'
import { addCommunitySamples } from './samples'

export const community: Subject = {
  handlers: communityHandlers,
  samples: addCommunitySamples,
  color: 'c2366b',
}
