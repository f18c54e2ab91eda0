import type { Numeric } from '@/shell/api/entry'
import type { MenuLine } from '@/shell/api/quick'
import type { AttrCombination } from '@/shell/api/records/common'
import type { GoodsDetail, QuantityTier } from '@/shell/api/records/goods'
import { cents, yuan } from '@/shell/texts/money'
import { idOf, listOf, sameId } from '@/shell/utils'
import { combinationsOf, hasSpecs, priceOf, sameValues, stockOf } from './sku'

/**
 * The cart that a menu of goods keeps to itself: one line per combination, priced for its quantity.
 * Lines are never changed in place; each step gives new ones.
 */

/** What the cart needs to know of a goods, from whichever answer it comes. */
export type MenuGoods = Pick<GoodsDetail, 'id' | 'name' | 'price' | 'use_attr' | 'attr' | 'full_minus'>
type Values = AttrCombination['attr_list']

/** A goods without specifications has one combination, whether the mall tells it or not. */
const plain: AttrCombination = { attr_list: [{ attr_id: 1, attr_name: '' }], num: '', price: '' }
export function rowsOf(goods: MenuGoods) {
  const table = combinationsOf(goods)
  return table.length || hasSpecs(goods) ? table : [plain]
}
/** The combination of a goods with these values. */
export const rowOf = (goods: MenuGoods, values: Values) =>
  rowsOf(goods).find(({ attr_list }) => sameValues(attr_list, values))

export const lineOf = (lines: MenuLine[], goods_id: Numeric, values: Values) =>
  lines.find((line) => sameId(line.goods_id, goods_id) && sameValues(line.attr, values))

/** The price of a combination in a tier, if the tier counts for so many pieces and has one. */
function tierPrice(tier: QuantityTier, goods: MenuGoods, values: Values, num: number) {
  if (!sameId(tier.goods_id, goods.id) || num < Number(tier.full_minus_num)) return []
  const rows = combinationsOf(tier).filter(({ attr_list }) => sameValues(attr_list, values))
  return rows.map(({ price }) => price).filter(cents)
}

/** What one piece costs when `num` are bought. Of several tiers that count, the last one does, not the cheapest. */
function unitPrice(goods: MenuGoods, row: AttrCombination, num: number) {
  const prices = listOf(goods.full_minus).flatMap((tier) => tierPrice(tier, goods, row.attr_list, num))
  return prices.at(-1) ?? (hasSpecs(goods) ? priceOf(goods, row) : goods.price)
}

const lineTotal = (num: number, price: Numeric) => yuan(cents(price) * num)

/** One piece more of a combination. Where the stock doesn't allow it, the very same lines come back. */
export function addPiece(lines: MenuLine[], goods: MenuGoods, row?: AttrCombination) {
  if (!row) return lines
  const line = lineOf(lines, goods.id, row.attr_list)
  const num = (line?.num ?? 0) + 1
  if (num > stockOf(row)) return lines
  const price = unitPrice(goods, row, num)
  const made = { goods_id: idOf(goods.id), goods_name: goods.name, attr: row.attr_list, price }
  const more = { ...(line ?? made), num, goods_price: lineTotal(num, price) }
  return line ? lines.map((each) => (each === line ? more : each)) : [...lines, more]
}

/** One piece less of a line. Its goods may have left the menu since; then the line keeps its price. */
export function takePiece(lines: MenuLine[], line: MenuLine, goods?: MenuGoods) {
  const num = Math.max(line.num - 1, 0)
  const row = goods && rowOf(goods, line.attr)
  const less = { ...line, num, goods_price: lineTotal(num, row ? unitPrice(goods, row, num) : line.price) }
  return lines.map((each) => (each === line ? less : each))
}

/** How many pieces of a goods there are, in all its combinations. */
export const piecesOf = (lines: MenuLine[], goods_id: Numeric) =>
  lines.filter((line) => sameId(line.goods_id, goods_id)).reduce((sum, { num }) => sum + num, 0)

export const totalOf = (lines: MenuLine[]) => ({
  total_num: lines.reduce((sum, { num }) => sum + num, 0),
  total_price: yuan(lines.reduce((sum, { goods_price }) => sum + cents(goods_price), 0)),
})

/** The order request for all that is in the cart; merchant 0 is the mall itself. */
export const orderRequest = (lines: MenuLine[], mch_id: Numeric) => [
  {
    mch_id,
    goods_list: lines.filter(({ num }) => num).map(({ goods_id, num, attr }) => ({ goods_id, num, attr })),
  },
]
