import { createService } from './service'

/** What the mall remembers of live rooms, videos and customer service. */
export const createLive = () => ({
  service: createService(),
})
