import type { Numeric } from '@/shell/api/entry'
import { isOn } from '@/shell/utils'

export interface Liked {
  is_liked?: Numeric
  /** May arrive as text. */
  like_count: Numeric
}

/** What a tap on a like makes of it. A count never falls below 0. */
export function toggled({ is_liked, like_count }: Liked) {
  const count = Number(like_count) || 0
  return isOn(is_liked)
    ? { is_liked: 0 as const, like_count: Math.max(count - 1, 0) }
    : { is_liked: 1 as const, like_count: count + 1 }
}
