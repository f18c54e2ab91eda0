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

/** Lets the likes of each poll fly one by one, some faster and some slower. */
export function flyingLikes(fly: () => void) {
  const timers = new Set<ReturnType<typeof setInterval>>()
  let waiting = 0
  function add(likes: number) {
    if (!likes) return
    waiting += likes
    let left = likes
    const timer = setInterval(() => {
      fly()
      waiting--
      if (--left) return
      clearInterval(timer)
      timers.delete(timer)
    }, 1000 * Math.random())
    timers.add(timer)
  }
  function stop() {
    timers.forEach(clearInterval)
    timers.clear()
    waiting = 0
  }
  return { add, stop, waiting: () => waiting }
}

/** The likes tapped on this phone that the mall hasn't got yet. Both views of a room read them. */
export function tappedLikes(room_id: Numeric) {
  const key = `live_room_like_${room_id}`
  const count = () => parseInt(localStorage.getItem(key) ?? '') || 0
  const set = (taps: number) => localStorage.setItem(key, String(taps))
  return { count, set, add: (taps: number) => set(Math.max(0, count() + taps)) }
}
