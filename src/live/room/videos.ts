import type { LiveRoom } from '@/shell/api/live/rooms'
import { listOf } from '@/shell/utils'
import { isAnnounced, isReplay } from '../roomStates'

/** What plays in a room, one after another: its recorded parts, or what is on air. */
export function videosOf(room: LiveRoom) {
  if (isReplay(room)) return listOf(room.record)
  return room.stream?.play_url && !isAnnounced(room) ? [room.stream.play_url] : []
}

/** Formats that no browser plays; the app package does. */
export const needsApp = (address: string) => /^rtmp|\.flv\b/i.test(address)
