import type { Numeric } from '@/shell/api/entry'

/** 9999, and from there on "1万" and "1.2万". What is no number stands as it came. */
export function formatLike(count?: Numeric | null) {
  return Number(count) >= 10_000 ? `${Math.floor(Number(count) / 1000) / 10}万` : String(count ?? '')
}
