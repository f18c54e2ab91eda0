/*
 * Lists the four handler tables; feed, publishing and people fill weitao, and board fills posts.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { board } from './board'
import { feed } from './feed'
import { people } from './people'
import { publishing } from './publishing'

export const communityHandlers: Handlers<typeof ApiTable>[] = [feed, publishing, people, board]
