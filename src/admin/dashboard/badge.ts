import type { Numeric } from '@/shell/api/entry'

/** How many are new; nothing where none are. */
export function badgeText(count: Numeric = 0) {
  const many = Number(count)
  return many > 99 ? '99+' : many > 0 ? String(many) : ''
}
