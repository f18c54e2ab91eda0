import type { Subject } from '../subject'
import { adminHandlers } from './handlers'
import { adminIcons } from './icons'
import { addAdminSamples } from './samples'

export const admin: Subject = {
  handlers: adminHandlers,
  samples: addAdminSamples,
  icons: adminIcons,
}
