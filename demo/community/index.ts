import type { Subject } from '../subject'
import { communityHandlers } from './handlers'
import { communityIcons } from './icons'
import { communityMenu } from './menu'
import { addCommunitySamples } from './samples'

export const community: Subject = {
  handlers: communityHandlers,
  samples: addCommunitySamples,
  menu: communityMenu,
  color: 'c2366b',
  icons: communityIcons,
}
