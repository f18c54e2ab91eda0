/*
 * Keeps the chosen lines of one shop's menu, derives their total and hands them to the order
 * screen as JSON in the query. Adding and taking both pass the goods through `dish` first, so the
 * helpers get the same shape either way.
 */
import { computed, shallowRef } from 'vue'
import { addPiece, orderRequest, rowsOf, takePiece, totalOf, type MenuGoods } from '@/goods/menuCart'
import type { Numeric } from '@/shell/api/entry'
import type { MenuLine } from '@/shell/api/quick'
import type { AttrCombination } from '@/shell/api/records/common'
import { once } from '@/shell/buttons/once'
import { $toast } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'

/** A dish without specifications costs what its one combination does. */
const dish = (goods: MenuGoods): MenuGoods => ({ ...goods, attr: rowsOf(goods), use_attr: 1 })

/** What has been chosen from a shop's menu. It stays there after it was bought. */
export function useMenuCart(mch_id: Numeric) {
  // Shallow: `total` follows only when the whole array is replaced, not when a line is changed in
  // place.
  const carGoods = shallowRef<MenuLine[]>([])
  const total = computed(() => totalOf(carGoods.value))

  function add(goods: MenuGoods, row?: AttrCombination) {
    const lines = addPiece(carGoods.value, dish(goods), row)
    // The same array back means nothing was added, so compare before assigning.
    if (lines === carGoods.value) $toast('商品库存不足')
    carGoods.value = lines
  }
  function take(line: MenuLine, goods: MenuGoods) {
    carGoods.value = takePiece(carGoods.value, line, dish(goods))
  }
  const buynow = once(() => {
    const mch_list = JSON.stringify(orderRequest(carGoods.value, mch_id))
    return openScreen({ name: 'OrderSubmit', query: { mch_list } })
  })
  return { carGoods, total, add, take, buynow }
}
