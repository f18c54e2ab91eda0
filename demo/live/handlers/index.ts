/*
 * Joins the tables for rooms, anchors, topics and videos into one array.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { liveAnchors } from './anchors'
import { liveRooms } from './rooms'
import { topics } from './topics'
import { videos } from './videos'

export const liveHandlers: Handlers<typeof ApiTable>[] = [liveRooms, liveAnchors, topics, videos]
