/*
 * Builds the quick-order menu: a breakfast group first, then each shown category that the asking
 * store carries. All groups draw on one filtered list of goods, and only at the end are these
 * turned into the app's records, so one item may stand in several groups.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { QuickGoods } from '../../../src/shell/api/quick'
import { yuan } from '../../../src/shell/texts/money'
import type { Handlers } from '../answer'
import { everyCategory, shownCategories } from '../state/categories'
import type { Goods } from '../state/goods'
import { tableOf, tiersOf, useAttr } from './goods'
import { goodsOfStore } from './goodsLists'

const quickGoods = (goods: Goods): QuickGoods => ({
  id: goods.id,
  name: goods.name,
  pic_url: goods.pics[0]!,
  price: yuan(goods.price),
  virtual_sales: goods.sales + 100,
  use_attr: useAttr(goods),
  hot_cakes: Number(goods.is_hot),
  attr: JSON.stringify(tableOf(goods, ({ price }) => price)),
  full_minus: tiersOf(goods),
})

export const quick: Handlers<typeof ApiTable> = {
  quick: {
    /** The mall's own goods that can be bought straight away. Breakfast is made of goods that other categories have too. */
    list(_, call) {
      // A merchant's goods, negotiable ones and those with a `verify_card_id` are dropped once
      // here, so no group below needs to test for them.
      const own = goodsOfStore(call).filter(
        ({ mch_id, is_negotiable, verify_card_id }) => !mch_id && !is_negotiable && !verify_card_id,
      )
      // Picked from `own`, so one of these ids is simply absent when the store doesn't have it.
      const breakfast = { id: -1, name: '早餐', goods: own.filter(({ id }) => [9, 21, 24].includes(id)) }
      const sold = shownCategories(call.mall.state.categories).filter(({ stores }) =>
        stores.includes(call.store_id),
      )
      const categories = sold.map((category) => {
        // Goods belong to a group if their `cat_id` is among the ids that `everyCategory` gives
        // for it. Each category shows its first 12 at most, and one without goods stays in the
        // list, empty.
        const ids = everyCategory([category]).map(({ id }) => id)
        const goods = own.filter(({ cat_id }) => ids.includes(cat_id)).slice(0, 12)
        return { id: category.id, name: category.name, goods }
      })
      return {
        list: [breakfast, ...categories].map((each) => ({ ...each, goods: each.goods.map(quickGoods) })),
      }
    },
  },
}
