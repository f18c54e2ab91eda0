import { keyed, postDone } from '../entry'
import type { SavedGoods } from '../mch/goods'

/** Saves goods, of the mall itself and of merchants; `mch_id` stands in the address, too. */
export const goodsEditor = {
  edit: keyed(postDone<{ form: SavedGoods }>('/admin/goods/edit', 'goods')),
}
