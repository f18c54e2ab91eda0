import type { Numeric } from '@/shell/api/entry'
import { cents } from '@/shell/texts/money'

/**
 * What it costs to get up to the level at `place`: the way to the next one, and each one after it. `list` begins with the
 * next level.
 */
export const priceUpTo = (buy_price: Numeric, list: { price: Numeric }[], place: number) =>
  list.slice(1, place + 1).reduce((sum, { price }) => sum + cents(price), cents(buy_price)) / 100
