/*
 * Answers a signature request with fixed texts and the mall's clock, cut from milliseconds to
 * whole seconds.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../answer'

export const wechat: Handlers<typeof ApiTable> = {
  wechat: {
    signature: (_, { mall }) => ({
      app_id: 'demo',
      timestamp: Math.floor(mall.state.now() / 1000),
      noncestr: 'demo',
      signature: 'demo',
    }),
  },
}
