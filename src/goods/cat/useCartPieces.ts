import { ApiTable } from '@/shell/api'
import type { GoodsSummary } from '@/shell/api/records/goods'
import { request } from '@/shell/asking/request'
import { cartPieces } from '@/shell/mall/cartTurns'
import { noAnswer } from '@/shell/screens/feedback'
import { idOf } from '@/shell/utils'
import { plainAttr } from '../sku'

/**
 * The pieces of goods without specifications, changed by single taps. Each tap counts at once; the mall hears of them one
 * after the other, and its refusal takes them back.
 */
export function useCartPieces() {
  const unsent = new Map<GoodsSummary, number>()
  /** A row that was loaded since shows what the cart holds: a tap on it wants another piece, not a lost one again. */
  const firstTaps = new WeakMap<GoodsSummary, number>()

  function count(goods: GoodsSummary, by: number) {
    goods.c_num = Number(goods.c_num ?? 0) + by
  }
  function ask(goods: GoodsSummary, by: number) {
    const goods_id = idOf(goods.id)
    const same = [goods_id, by, firstTaps.get(goods)]
    const quietly = { loading: false, anywhere: true, lost: noAnswer, same }
    return by < 0
      ? request(ApiTable.cart.sub_cart, { goods_id }, quietly)
      : request(ApiTable.cart.add_cart, { goods_id, attr: plainAttr, num: 1 }, quietly)
  }

  async function sendAll(goods: GoodsSummary) {
    while (unsent.get(goods)) {
      const taps = unsent.get(goods)!
      // Piece by piece, so that the mall gives what it still has.
      const step = Math.sign(taps)
      unsent.set(goods, taps - step)
      if (await ask(goods, step)) continue
      count(goods, -step - unsent.get(goods)!)
      break
    }
    unsent.delete(goods)
  }

  return function change(goods: GoodsSummary, by: 1 | -1) {
    if (!firstTaps.has(goods)) firstTaps.set(goods, Date.now())
    count(goods, by)
    const waiting = unsent.has(goods)
    unsent.set(goods, (unsent.get(goods) ?? 0) + by)
    if (!waiting) cartPieces(sendAll(goods))
  }
}
