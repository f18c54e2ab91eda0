import type { Numeric } from '@/shell/api/entry'

/** The likes of other people that a poll tells of: they fly one by one. */
export const othersLikes = (
  /** All likes that the mall has counted. */
  total: Numeric,
  known: {
    /** Those that the room shows as the mall's. */
    good_num: Numeric
    /** The user's own that the mall has taken since. */
    taken: number
    /** Those that are still to fly. */
    waiting: number
  },
) => Math.max(0, Number(total) - Number(known.good_num) - known.taken - known.waiting)

/** The likes tapped on this phone that the mall hasn't got yet. Both views of a room read them. */
export function tappedLikes(room_id: Numeric) {
  const key = `live_room_like_${room_id}`
  const count = () => parseInt(localStorage.getItem(key) ?? '') || 0
  const set = (taps: number) => localStorage.setItem(key, String(taps))
  return { count, set, add: (taps: number) => set(Math.max(0, count() + taps)) }
}
