import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { liveAnchors } from './anchors'
import { liveRooms } from './rooms'

export const liveHandlers: Handlers<typeof ApiTable>[] = [liveRooms, liveAnchors]
