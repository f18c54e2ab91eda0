import type { Subject } from '../subject'
import { liveHandlers } from './handlers'
import { liveIcons } from './icons'
import { liveMenu } from './menu'
import { addLiveSamples } from './samples'

export const live: Subject = {
  handlers: liveHandlers,
  samples: addLiveSamples,
  menu: liveMenu,
  color: '7a4fd1',
  icons: liveIcons,
}
