import type { Numeric } from '@/shell/api/entry'

/** A mobile number by which its owner alone knows it again. */
export function masked(mobile: Numeric) {
  const digits = String(mobile)
  return `${digits.slice(0, 3)}****${digits.slice(7)}`
}
