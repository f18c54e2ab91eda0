/*
 * Lets an administrator list the mall's own goods, put them on or off the shelves and delete them.
 * Each request goes through ownGoods, which calls administrator and leaves out merchants' goods,
 * deleted ones and those outside the store's categories. The changes are written straight to the
 * records that the state holds.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { categoriesOfStore } from '../../mall/handlers/goodsLists'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import { stockOf } from '../../mall/state/goods'

/** The mall's own goods in the store that the app serves, the newest first. */
function ownGoods(call: Call) {
  administrator(call)
  const cats = categoriesOfStore(call)
  // The filter yields a new array, so sorting leaves the order of the state's goods alone.
  return call.mall.state.goods
    .filter(({ mch_id, is_delete, cat_id }) => !mch_id && !is_delete && cats.has(cat_id))
    .sort((a, b) => b.id - a.id)
}
function goodsOf(call: Call, wanted: string) {
  // Searching ownGoods instead of all goods means that a merchant's or a deleted id is refused
  // like an unknown one.
  const goods = ownGoods(call).find(({ id }) => id === Number(wanted))
  if (!goods) throw new Refusal('商品不存在或已删除')
  return goods
}

export const goods: Handlers<typeof ApiTable> = {
  admin: {
    goods: {
      list({ status, keyword, page }, call) {
        // An empty keyword is part of any name and so finds all goods of that status.
        const found = ownGoods(call).filter(
          (each) => each.status === Number(status) && each.name.includes(keyword.trim()),
        )
        const { list, row_count } = pageOf(found, page, (each) => ({
          id: each.id,
          name: each.name,
          pic_url: each.pics[0]!,
          price: yuan(each.price),
          goods_num: stockOf(each),
        }))
        return { list, pagination: { row_count: String(row_count) } }
      },
      set_status({ id, status }, call) {
        // Whatever isn't 1 takes the goods off the shelves.
        goodsOf(call, id).status = Number(status) === 1 ? 1 : 0
        return told(Number(status) === 1 ? '已上架' : '已下架')
      },
      delete({ id }, call) {
        // The record stays in the state with its flag set; a second deletion no longer finds it
        // and is refused.
        goodsOf(call, id).is_delete = 1
        return told('已删除')
      },
    },
  },
}
