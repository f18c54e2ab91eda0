import type { Subject } from '../subject'
import { liveHandlers } from './handlers'
import { addLiveSamples } from './samples'

export const live: Subject = {
  handlers: liveHandlers,
  samples: addLiveSamples,
  color: '7a4fd1',
}
