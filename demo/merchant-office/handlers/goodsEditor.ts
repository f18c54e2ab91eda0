/*
 * Opens goods in the editor and saves what comes back, for merchants and for the mall's
 * administrator alike. `sellerFor` settles whose goods are meant, then `openedGoods` finds them
 * among that seller's; both opening and saving go through this pair in that order. `storedGoods`
 * turns found goods into the form, and the remaining handlers supply the choices for categories
 * and freight.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { GoodsForm, SavedGoods } from '../../../src/shell/api/mch/goods'
import { yuan } from '../../../src/shell/texts/money'
import { levels } from '../../account/money/state/levels'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { groupsOf, tableOf, useAttr } from '../../mall/handlers/goods'
import { everyCategory } from '../../mall/state/categories'
import { stockOf, type Goods } from '../../mall/state/goods'
import { catsOf, editedOf, freightTemplates, mchCatsOf, saveGoods, shopCatsOf } from '../state/goods'

/** Whose goods it is about: merchants edit their own, those of the mall itself only an administrator. */
function sellerFor(call: Call, wanted: unknown) {
  // A missing, empty or unreadable id becomes 0, which stands for the mall itself. A merchant's
  // page therefore has to send its `mch_id`.
  const mch_id = Number(wanted) || 0
  if (!mch_id) administrator(call)
  else if (mch_id !== call.member.keeps_mch) throw new Refusal('您没有管理该店铺的权限')
  return mch_id
}
function openedGoods(call: Call, mch_id: number, wanted: unknown) {
  // Without an id it is about new goods, and undefined is returned. That differs from an id that
  // finds nothing, which is refused.
  if (!Number(wanted)) return
  const goods = call.mall.state.goods.find(({ id }) => id === Number(wanted))
  // The seller has to match, too: otherwise the id of somebody else's goods could be combined with
  // one's own `mch_id`.
  if (!goods || goods.is_delete || goods.mch_id !== mch_id) throw new Refusal('商品不存在')
  return goods
}

const named = ({ id, name }: { id: number; name: string }) => ({ id, name })

function storedGoods({ mall: { state } }: Call, goods: Goods): GoodsForm {
  const edited = editedOf(state, goods)
  // What was entered for each combination before, matched below by its place in the table. The
  // saved rows must therefore be in the order that `tableOf` yields.
  const before = edited.checked_attr_list ?? []
  // Goods without a choice of attributes have no groups, and with them the table of combinations
  // stays empty.
  const groups = useAttr(goods) ? groupsOf(goods) : []
  // The order of the spread matters. Cost price and weight come before `edited` and serve as
  // defaults, so a price of 10000 suggests a cost of 6000. Name, price, stock and the rest come
  // after it, so what the goods are now wins over what was once entered.
  return {
    goods: {
      cost_price: yuan(Math.round(goods.price * 0.6)),
      weight: 500,
      ...edited,
      name: goods.name,
      price: yuan(goods.price),
      goods_num: stockOf(goods),
      confine_count: goods.one_buy_limit,
      original_price: yuan(goods.original_price),
      unit: goods.unit,
      use_attr: useAttr(goods),
      service: goods.services.join(),
      detail: goods.detail,
      video_url: goods.video_url,
      full_cut: { pieces: edited.pieces, forehead: edited.forehead },
      give: { integral: goods.points },
      integral: { forehead: edited.forehead_integral },
    },
    goods_pic_list: goods.pics.map((pic_url) => ({ pic_url })),
    goods_cat_list: catsOf(state, goods).map(named),
    goods_mch_cat_list: mchCatsOf(state, goods).map(named),
    attr_group_list: groups,
    checked_attr_list: groups.length
      ? tableOf(goods, ({ price }) => price).map((row, at) => ({
          ...before[at],
          ...row,
          attr_list: row.attr_list.map((value, place) => ({
            attr_group_name: groups[place]!.attr_group_name,
            ...value,
          })),
        }))
      : [],
  }
}

export const goodsEditor: Handlers<typeof ApiTable> = {
  mch: {
    goods: {
      // The empty lists are what a form for new goods gets; spreading undefined adds nothing to
      // them. For existing goods the stored lists replace them.
      form({ id, mch_id }, call) {
        const goods = openedGoods(call, sellerFor(call, mch_id), id)
        return {
          goods_pic_list: [],
          goods_cat_list: [],
          goods_mch_cat_list: [],
          attr_group_list: [],
          checked_attr_list: [],
          ...(goods && storedGoods(call, goods)),
          freight_list: freightTemplates,
          level_list: levels.map(named),
        }
      },
      cat: (_, { mall }) => ({ list: mall.state.categories.map(named) }),
      cat_list({ parent_id }, { mall }) {
        // The parent may be at any depth that `everyCategory` reaches. An unknown one gives an
        // empty list instead of an error.
        const parent = everyCategory(mall.state.categories).find(({ id }) => id === Number(parent_id))
        return { list: (parent?.list ?? []).map(named) }
      },
      get_mch_cat: ({ mch_id }, { mall }) => ({ list: shopCatsOf(mall.state, Number(mch_id)).map(named) }),
      mch_cat_list({ parent_id, mch_id }, { mall }) {
        // As in `cat_list`, but among the categories of the merchant's own shop.
        const every = everyCategory(shopCatsOf(mall.state, Number(mch_id)))
        return { list: (every.find(({ id }) => id === Number(parent_id))?.list ?? []).map(named) }
      },
      freight: () => ({ list: freightTemplates }),
    },
  },

  admin: {
    goods: {
      edit(sent, call) {
        // The form arrives as JSON text in one field, whatever its declared type says, hence the
        // double cast.
        const form = JSON.parse(sent.form as unknown as string) as SavedGoods
        // The arguments are worked out before `saveGoods` runs, so a refusal over the seller or
        // the goods leaves the state unchanged.
        saveGoods(call.mall.state, form, openedGoods(call, sellerFor(call, form.mch_id), form.id))
        return new Reply(null, { msg: '保存成功' })
      },
    },
  },
}
