/*
 * Answers the requests that list goods, search results, brands, comments and the coupons that fit
 * some goods. The goods list and the goods search start from what the served store sells, narrow
 * that down and let pageOf cut out the page, with summaryOf shaping the entries. The search for
 * merchants and the coupons look at all goods on sale instead, whatever the store.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { FoundGoods, SearchCats, SearchChannel } from '../../../src/shell/api/records/goods'
import type { Call, Handlers } from '../answer'
import { pageOf } from '../paged'
import { everyCategory } from '../state/categories'
import { commentsOf } from '../state/comments'
import { templateOf } from '../state/coupons'
import { goodsOnSale, stockOf, type Goods } from '../state/goods'
import { distance } from '../state/merchants'
import { summaryOf } from './goods'
import { nearbyMch } from './merchants'

/** The ids of a category and of all below it. */
function catIds({ mall }: Call, cat_id: number) {
  // An unknown category gives no ids, so a list filtered by it comes out empty instead of
  // unfiltered.
  const category = everyCategory(mall.state.categories).find(({ id }) => id === cat_id)
  return category ? everyCategory([category]).map(({ id }) => id) : []
}

/** The ids of the categories that the mall store has which the app serves. */
export function categoriesOfStore({ mall, store_id }: Call) {
  // Stores are checked only on the entries at the top of the state's list. What everyCategory
  // finds below them comes along without a check of its own.
  const sold = mall.state.categories.filter(({ stores }) => stores.includes(store_id))
  return new Set(everyCategory(sold).map(({ id }) => id))
}
/** The goods of that store. */
export function goodsOfStore(call: Call) {
  const ids = categoriesOfStore(call)
  return goodsOnSale(call.mall.state).filter(({ cat_id }) => ids.has(cat_id))
}

/**
 * Hot goods come first, then those in stock, then the lower id. A later rule counts only when the
 * earlier ones give 0, so hot goods that are sold out still precede ordinary ones in stock.
 */
const byPopularity = (a: Goods, b: Goods) =>
  Number(b.is_hot) - Number(a.is_hot) || Number(!!stockOf(b)) - Number(!!stockOf(a)) || a.id - b.id
/**
 * Keyed by the sort that the app sends; goods_list falls back to popularity for a key that isn't
 * here.
 */
const orders: Record<string, (a: Goods, b: Goods) => number> = {
  0: byPopularity,
  1: (a, b) => b.added - a.added,
  2: (a, b) => a.price - b.price || a.id - b.id,
  3: (a, b) => b.sales - a.sales,
}

const channels: SearchChannel[] = [
  { id: 1, name: '商品', type: 'goods' },
  { id: 2, name: '店铺', type: 'shop' },
]
const search_cats: SearchCats = { list: channels, default_cat: channels[0]! }

/**
 * The keyword may be in the name or in the text of the category, and upper and lower case must
 * match.
 */
function findGoods(keyword: string, page: string, call: Call) {
  const found = goodsOfStore(call).filter(({ name, cat }) => name.includes(keyword) || cat.includes(keyword))
  return pageOf(found, page, (goods): FoundGoods => {
    const { id, name, pic_url, price, is_negotiable } = summaryOf(goods, call)
    return { url: `/goods/detail?id=${id}`, name, pic_url, price, is_negotiable }
  })
}
/** Merchants by name, or by what they sell. */
function findMerchants(keyword: string, page: string, call: Call) {
  const { merchants, stores } = call.mall.state
  const goods = goodsOnSale(call.mall.state)
  const found = merchants.filter(
    ({ id, name }) =>
      name.includes(keyword) || goods.some((each) => each.mch_id === id && each.name.includes(keyword)),
  )
  // There is no position in this search, so distances are measured from the first store, which
  // must exist. The limit of 0 leaves the goods out of the entries.
  return pageOf(found, page, (merchant) => nearbyMch(call, merchant, distance(stores[0]!, merchant), 0))
}

export const goodsLists: Handlers<typeof ApiTable> = {
  default: {
    goods_list({ cat_id, goods_id, brand_id, sort, sort_type, page }, call) {
      const cats = cat_id ? new Set(catIds(call, Number(cat_id))) : undefined
      // Several ids come as one text: "3,7" becomes the set of 3 and 7. Without goods_id there is
      // no set and the filter lets everything pass.
      const ids = goods_id ? new Set(goods_id.split(',').map(Number)) : undefined
      // -1 stands for any brand and is also what a missing brand_id becomes.
      const brand = Number(brand_id ?? -1)
      // The filters make new arrays, so sorting and reversing in place don't disturb the order in
      // the state.
      const found = goodsOfStore(call)
        .filter((each) => !cats || cats.has(each.cat_id))
        .filter((each) => !ids || ids.has(each.id))
        .filter((each) => brand === -1 || each.brand_id === brand)
        .sort(orders[sort] ?? byPopularity)
      // Only the order by price can be turned round. Reversing also flips the ties, so equal
      // prices then run from the higher id to the lower.
      if (Number(sort) === 2 && Number(sort_type) === 1) found.reverse()
      return pageOf(found, page, (each) => summaryOf(each, call))
    },
    search_cats: () => search_cats,
    search({ keyword, defaultCat, page }, call) {
      // defaultCat is a channel as JSON text. Any type other than shop searches the goods.
      const { type } = JSON.parse(defaultCat) as Partial<SearchChannel>
      return type === 'shop' ? findMerchants(keyword, page, call) : findGoods(keyword, page, call)
    },
    brand_list: (_, { mall }) => ({ list: mall.state.brands }),

    comment_list({ goods_id, page }, { mall }) {
      const comments = commentsOf(mall.state, Number(goods_id))
      const { list, row_count } = pageOf(comments, page, (comment) => comment)
      // This reply gives the count as text, so the number from pageOf is converted.
      return { list, row_count: String(row_count) }
    },
  },

  coupon: {
    goods_coupon({ id }, { mall: { state }, visitor }) {
      // Goods that aren't found cause no refusal here: the filter below then lets no coupon
      // through.
      const goods = goodsOnSale(state).find((each) => each.id === Number(id))
      // An empty list of goods or categories means no restriction, and when both are filled both
      // must match. A coupon of a merchant fits only that merchant's goods, while one without a
      // merchant can fit those too.
      const fitting = state.coupons.filter(
        ({ given, goods_ids, cat_ids, mch_id }) =>
          !given &&
          goods &&
          !goods.is_negotiable &&
          (!mch_id || mch_id === goods.mch_id) &&
          (!goods_ids.length || goods_ids.includes(goods.id)) &&
          (!cat_ids.length || cat_ids.includes(goods.cat_id)),
      )
      return {
        coupon_list: fitting.map((coupon) => {
          const owned = state.ownedCoupons.filter(
            ({ coupon_id, member_id }) => coupon_id === coupon.id && member_id === visitor?.id,
          )
          return templateOf(coupon, owned.length)
        }),
        youhui_list: goods?.mch_id ? [] : [{ name: '满减包邮', min_price: '99元' }],
      }
    },
  },
}
