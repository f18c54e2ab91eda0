import type { LiveRoom } from '@/shell/api/live/rooms'
import { isEmpty, listOf } from '@/shell/utils'

/** How things stand with a room. Each test holds by itself: a room can be announced and have a recording. */
type Told = Pick<LiveRoom, 'end_time' | 'pre_play_time' | 'record'>

const hasRecord = ({ record }: Told) => listOf(record).length > 0
/** Databases write a time that was never set as 0, or as "0000-00-00 00:00:00". */
export const isSet = (time: unknown) =>
  !isEmpty(time) && Number(time) !== 0 && !String(time).startsWith('0000-')

export const isAnnounced = ({ pre_play_time }: Told) => isSet(pre_play_time)
export const isReplay = (room: Told) => hasRecord(room) && isSet(room.end_time)
export const isOnAir = (room: Told) => !isAnnounced(room) && !hasRecord(room) && !isSet(room.end_time)
