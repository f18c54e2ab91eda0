/*
 * Bundles what live rooms, anchors, topics and videos bring to the mall into one Subject:
 * handlers, samples, menu, colour and icons.
 */
import type { Subject } from '../mall/subject'
import { liveAnchors } from './handlers/anchors'
import { liveRooms } from './handlers/rooms'
import { topics } from './handlers/topics'
import { videos } from './handlers/videos'
import { liveIcons } from './icons'
import { liveMenu } from './menu'
import { addLiveSamples } from './samples'

export const live: Subject = {
  handlers: [liveRooms, liveAnchors, topics, videos],
  samples: addLiveSamples,
  menu: liveMenu,
  color: '7a4fd1',
  icons: liveIcons,
}
