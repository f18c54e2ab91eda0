import type { Numeric } from '@/shell/api/entry'
import type { Place } from '@/shell/screens/place'

interface WonGoods {
  goods_id?: Numeric
  /** A list, or its JSON text: each game's own entry wants it in its own way. */
  attr: object[] | string
}

/** The checkout that sends a won goods to its winner. `game` is the query key by which it knows the prize. */
export const claimLink = (
  game: 'pond_id' | 'scratch_id' | 'lottery_id',
  id: Numeric,
  { goods_id, attr }: WonGoods,
): Place => ({
  name: 'NewOrderSubmit',
  query: { [game]: id, goods_info: JSON.stringify({ goods_id, attr, num: 1 }) },
})
