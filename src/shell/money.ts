/**
 * Amounts arrive as numbers or texts. They are read into whole cents, computed there, and written with
 * two decimals, so that no sum is off by a rounding.
 */
export function cents(amount: unknown): number {
  const value = Math.round(Number(amount) * 100 * (1 + Number.EPSILON))
  return Number.isFinite(value) ? value : 0
}

/** 1250 is "12.50". */
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/** No discount makes a price smaller than one cent. */
export const atLeastOneCent = (amount: number) => Math.max(amount, 1)
