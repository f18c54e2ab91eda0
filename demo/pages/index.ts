import type { PageRecord } from '../../src/shell/api/page'
import type { Call } from '../answer'
import { home } from './home'

/** The pages that the mall's staff made, by id, as they are when somebody asks; -1 is the home page. */
export const makers: Record<string, (call: Call) => PageRecord> = {
  '-1': home,
}
