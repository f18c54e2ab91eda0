import { combinationOf } from '@/goods/sku'
import type { Numeric } from '@/shell/api/entry'
import type { AttrGroup } from '@/shell/api/records/common'
import type { PointsCombination } from '@/shell/api/records/points'
import { pointsPrice } from '@/shell/texts/money'

const ownOr = (own: Numeric | undefined, common: Numeric) => (Number(own) > 0 ? own : common)

/**
 * Price and picture of a complete choice; none before that, and where the table has no row for it. A row without points
 * or money of its own costs what the goods does.
 */
export function chosenRow(
  goods: { integral: Numeric; price: Numeric },
  table: PointsCombination[],
  groups: AttrGroup[],
) {
  const row = combinationOf(table, groups) as PointsCombination | undefined
  return (
    row && {
      price: pointsPrice(ownOr(row.integral, goods.integral), ownOr(row.price, goods.price)),
      pic: row.pic,
    }
  )
}
