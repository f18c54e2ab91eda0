/*
 * Lets merchants list their goods, put them on or off sale and delete them. Both changes find the
 * goods through `ownOne`, which searches what `ownGoods` returns, so goods of others and deleted
 * ones are refused as if they did not exist.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import { isOnSale, stockOf, type Goods } from '../../mall/state/goods'
import { ownMerchant } from './keeper'

function ownGoods(call: Call) {
  const merchant = ownMerchant(call)
  return call.mall.state.goods.filter(({ mch_id, is_delete }) => mch_id === merchant.id && !is_delete)
}
function ownOne(call: Call, wanted: string) {
  const goods = ownGoods(call).find(({ id }) => id === Number(wanted))
  if (!goods) throw new Refusal('商品不存在')
  return goods
}

/**
 * The first three tabs divide the goods without overlap: on sale with stock, on sale but sold out,
 * and off sale. The fourth shows them all.
 */
const tabs: Record<string, (goods: Goods) => boolean> = {
  1: (goods) => isOnSale(goods) && stockOf(goods) > 0,
  2: (goods) => isOnSale(goods) && !stockOf(goods),
  3: (goods) => !isOnSale(goods),
  4: () => true,
}

export const officeGoods: Handlers<typeof ApiTable> = {
  mch: {
    goods: {
      list({ status, keyword, page }, call) {
        // An unknown status falls back to the first tab, and an empty keyword matches every name.
        // Filtering yields a new array, so sorting by newest leaves the mall's own order alone.
        const found = ownGoods(call)
          .filter(tabs[status] ?? tabs[1]!)
          .filter(({ name }) => name.includes(keyword))
          .sort((a, b) => b.added - a.added)
        const rows = pageOf(found, page, (goods) => ({
          id: goods.id,
          name: goods.name,
          cover_pic: goods.pics[0]!,
          price: yuan(goods.price),
          goods_num: stockOf(goods),
          sales: goods.sales,
          status: goods.status,
        }))
        return { ...rows, mch_id: ownMerchant(call).id }
      },
      set_status({ id, status }, call) {
        const goods = ownOne(call, id)
        goods.status = Number(status) === 1 ? 1 : 0
        return new Reply({ status: goods.status }, { msg: goods.status ? '上架成功' : '下架成功' })
      },
      delete({ id }, call) {
        // The goods are marked and stay in the state, so whatever looks them up by id can still
        // find them.
        ownOne(call, id).is_delete = 1
        return new Reply(null, { msg: '删除成功' })
      },
    },
  },
}
