import { createAnchors } from './anchors'
import { createRooms } from './rooms'
import { createService } from './service'
import { createVideos } from './videos'

/** What the mall remembers of live rooms, videos and customer service. */
export const createLive = () => ({
  ...createRooms(),
  ...createAnchors(),
  service: createService(),
  videos: createVideos(),
})
