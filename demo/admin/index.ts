import type { Subject } from '../subject'
import { adminHandlers } from './handlers'
import { addAdminSamples } from './samples'

export const admin: Subject = {
  handlers: adminHandlers,
  samples: addAdminSamples,
  color: '5b6472',
}
