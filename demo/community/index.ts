/*
 * Bundles handlers, samples, menu, colour and icons into one Subject. Three of the handler tables
 * share the group weitao, so joining them has to reach below the top level.
 */
import type { Subject } from '../mall/subject'
import { board } from './handlers/board'
import { feed } from './handlers/feed'
import { people } from './handlers/people'
import { publishing } from './handlers/publishing'
import { communityIcons } from './icons'
import { communityMenu } from './menu'
import { addCommunitySamples } from './samples'

export const community: Subject = {
  handlers: [feed, publishing, people, board],
  samples: addCommunitySamples,
  menu: communityMenu,
  color: 'c2366b',
  icons: communityIcons,
}
