/** An amount as a number, NaN where it is none. Some malls write 1280 as "1,280.00". */
export const numberOf = (amount: unknown) =>
  Number(typeof amount === 'string' ? amount.replace(/,(?=\d{3}(\D|$))/g, '') : amount)

/**
 * Amounts arrive as numbers or texts. They are read into whole cents, computed there, and written with
 * two decimals, so that no sum is off by a rounding.
 */
export function cents(amount: unknown): number {
  const value = Math.round(numberOf(amount) * 100 * (1 + Number.EPSILON))
  return Number.isFinite(value) ? value : 0
}

/** 1250 is "12.50". */
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/** "300积分 ￥9.9", and "300积分" where no money is due. */
export const pointsPrice = (points: unknown, money: unknown = 0, between = ' ￥') =>
  `${numberOf(points) || points || 0}积分${numberOf(money) ? `${between}${numberOf(money)}` : ''}`

/** No discount makes a price smaller than one cent. */
export const atLeastOneCent = (amount: number) => Math.max(amount, 1)
