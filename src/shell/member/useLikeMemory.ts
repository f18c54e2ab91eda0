import type { Numeric } from '../api/entry'

/**
 * What was liked on this phone, kept under `key` of browser storage as a list that begins with `first`. An id counts as it
 * came: 7 and "7" are two.
 */
export function useLikeMemory(key: string, first: Numeric[]) {
  function kept() {
    try {
      const list: unknown = JSON.parse(localStorage.getItem(key) ?? 'null')
      return Array.isArray(list) ? (list as Numeric[]) : undefined
    } catch {
      return undefined
    }
  }
  return {
    /** Undefined while nothing was ever remembered there. */
    isLiked: (id: Numeric) => kept()?.includes(id),
    remember: (id: Numeric) => localStorage.setItem(key, JSON.stringify([...(kept() ?? first), id])),
  }
}
