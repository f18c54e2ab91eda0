/*
 * Finds the maker registered for the requested `page_id` and returns what it builds, refusing an
 * id without one.
 */
import type { ApiTable } from '../../src/shell/api'
import { Refusal, type Handlers } from '../answer'
import { makers } from '../pages'

export const pages: Handlers<typeof ApiTable> = {
  default: {
    index(sent, call) {
      const make = makers[sent.page_id]
      if (!make) throw new Refusal('页面不存在')
      return make(call)
    },
  },
}
