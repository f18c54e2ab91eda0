/*
 * Answers what a shopper sees inside one merchant's shop: its page with record, bar, coupons and
 * goods, its categories, the goods of a category and the comments. shop builds the common parts
 * first and then returns either the home that homeOf made or a list of goods, depending on the
 * tab. Goods are those on sale with the merchant's mch_id, and comments are found through the ids
 * of these goods. The same filters count the comments in the record and select them for the list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { MchRecord, ShopPage } from '../../../src/shell/api/mch/shop'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { couponsOfShop } from '../../mall/handlers/coupons'
import { merchantOf, summaryOf } from '../../mall/handlers/goods'
import { deliveryTime } from '../../mall/handlers/merchants'
import { pageOf } from '../../mall/paged'
import { everyCategory } from '../../mall/state/categories'
import { commentsOf } from '../../mall/state/comments'
import { goodsOnSale, type Goods } from '../../mall/state/goods'
import { distance, headerOf, type Merchant } from '../../mall/state/merchants'
import { idsIn } from '../state'
import { barOf, dishes, homeOf } from './homes'

/**
 * Without an id Number gives NaN, which equals nothing, so a missing id is refused like an unknown
 * one.
 */
function merchantById({ mall: { state } }: Call, wanted: unknown) {
  const merchant = state.merchants.find(({ id }) => id === Number(wanted))
  if (!merchant) throw new Refusal('店铺不存在或已关闭')
  return merchant
}

/** What guests wrote about the goods of a merchant, the newest first. */
function commentsOfShop({ mall: { state } }: Call, merchant: number) {
  const own = goodsOnSale(state).filter(({ mch_id }) => mch_id === merchant)
  // Dates are compared as text, which is right only while year, month and day stand in this order
  // with leading zeros.
  return commentsOf(state, ...own.map(({ id }) => id)).sort((a, b) => b.addtime.localeCompare(a.addtime))
}
type Comments = ReturnType<typeof commentsOfShop>
/** By what a filter of the comments is called, and what its count is called. */
const filters: Record<string, (comment: Comments[number]) => boolean> = {
  0: () => true,
  1: ({ score }) => score === 1,
  2: ({ score }) => score === 2,
  3: ({ score }) => score === 3,
  // Goes by pictures, not by score, so a comment can count here and under 1, 2 or 3 as well. The
  // counts therefore do not add up to score_all.
  4: ({ pic_list }) => !!pic_list.length,
}

function recordOf(call: Call, merchant: Merchant): MchRecord {
  const { state } = call.mall
  const comments = commentsOfShop(call, merchant.id)
  const count = (type: number) => comments.filter(filters[type]!).length
  const { longitude, latitude, score, business_hours, about } = merchant
  // The object handed to merchantOf holds nothing but mch_id despite its cast, so merchantOf must
  // not come to rely on other fields of the goods.
  return {
    ...merchantOf(call, { mch_id: merchant.id } as Goods)!,
    ...{ longitude, latitude, score, business_hours },
    sale_num: goodsOnSale(state).reduce(
      (sum, { mch_id, sales }) => sum + (mch_id === merchant.id ? sales : 0),
      0,
    ),
    header_bg: headerOf(merchant),
    delivery_time: deliveryTime(distance(state.stores[0]!, merchant)),
    business: merchant.id % 3 ? '/pictures/scroll.svg?w=600&h=420&ground=sand&text=营业执照' : '',
    summary: about,
    score_all: count(0),
    score_1: count(1),
    score_2: count(2),
    score_3: count(3),
    score_4: count(4),
  }
}

const orders: Record<string, (a: Goods, b: Goods) => number> = {
  2: (a, b) => b.sales - a.sales,
  3: (a, b) => b.added - a.added,
  // Equal prices are settled by id, so goods do not change places between one page and the next.
  4: (a, b) => a.price - b.price || a.id - b.id,
  5: (a, b) => b.price - a.price || a.id - b.id,
}

function shop(sent: Record<string, string | undefined>, call: Call): ShopPage {
  const { state } = call.mall
  const merchant = merchantById(call, sent.mch_id)
  const tab = Number(sent.tab)
  const common = {
    shop: recordOf(call, merchant),
    navbar: barOf(merchant),
    is_waimai: merchant.is_waimai,
    coupon_list: couponsOfShop(call, merchant.id),
  }
  const home = tab === 1 ? homeOf(call, merchant, Number(sent.page_id)) : undefined
  // The common parts are spread last and win over a field of the same name in the home.
  if (home) return { ...home, ...common }

  const own = goodsOnSale(state).filter(({ mch_id }) => mch_id === merchant.id)
  const category = everyCategory(state.merchant.categories).find(({ id }) => id === Number(sent.cat_id))
  // Stays undefined when cat_id names no category, and then the goods are not narrowed at all.
  const ids = category && new Set(idsIn(category))
  // Sorts the copy that filter made. The first tab shows what sells best; elsewhere an unknown
  // sort finds no comparer, and the default sort sees the same text for each plain object, so the
  // order stays.
  const found = own.filter(({ id }) => !ids || ids.has(id)).sort(orders[tab === 1 ? 2 : (sent.sort ?? '')])
  const rows = (goods: Goods[]) => goods.map((each) => summaryOf(each, call))
  const newest = own.toSorted(orders[3])
  // The four newest goods come first, the next eight after them: six goods give 4 and 2, and a
  // group without goods is left out. Tabs other than 1 and 2 get no goods_list.
  return {
    ...common,
    cs_icon: 1,
    goods_list: tab === 1 || tab === 2 ? pageOf(found, sent.page, (each) => summaryOf(each, call)).list : [],
    new_list: [
      { name: '本周上新', list: rows(newest.slice(0, 4)) },
      { name: '近期上新', list: rows(newest.slice(4, 12)) },
    ].filter(({ list }) => list.length),
  }
}

export const shops: Handlers<typeof ApiTable> = {
  mch: {
    shop,
    shop_cat: ({ mch_id }, { mall: { state } }) => ({
      list: state.merchant.categories.filter((category) => category.mch_id === Number(mch_id)),
    }),
    shop_goods_list({ cat_id, page }, call) {
      const { categories } = call.mall.state.merchant
      const category = everyCategory(categories).find(({ id }) => id === Number(cat_id))
      if (!category) throw new Refusal('分类不存在')
      return dishes(call, category, page)
    },
    shop_comment_list({ mch_id, comment_type, page }, call) {
      // An unknown type shows all comments, and an unknown merchant gives an empty page instead of
      // a refusal.
      const found = commentsOfShop(call, Number(mch_id)).filter(filters[comment_type] ?? filters[0]!)
      return pageOf(found, page, (comment) => comment)
    },
  },
}
