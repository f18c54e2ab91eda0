import type { State } from '../mall/state'
import { coupon, dated } from '../mall/state/coupons'
import { makeGoods, type Goods } from '../mall/state/goods'
import type { Merchant } from '../mall/state/merchants'
import type { ShopCategory } from './state'
import { neighbours, shelvesOf } from './state/neighbours'
import { shelves, type Shelf } from './state/shelves'

/** Goods and categories of shops have ids of their own: they are found in their shops only. */
const FIRST_GOODS = 2000
const FIRST_CATEGORY = 1000

/** Makes a shop's goods first, since a category may show those of others. Counts go on from shop to shop. */
export function fillShop(
  state: State,
  { id: mch_id }: Merchant,
  shop: Shelf[],
  count: { goods: number; cat: number },
) {
  const made = new Map<Shelf, { id: number; goods: Goods[] }>()
  const make = (shelf: Shelf) => {
    const id = FIRST_CATEGORY + ++count.cat
    const goods = (shelf.wares ?? []).map((ware) => ({
      ...makeGoods(ware, FIRST_GOODS + ++count.goods, id),
      cat: shelf.name,
      mch_id,
    }))
    made.set(shelf, { id, goods })
    state.goods.push(...goods)
    shelf.list?.forEach(make)
  }
  shop.forEach(make)

  const own = state.goods.filter((goods) => goods.mch_id === mch_id)
  const categoryOf = (shelf: Shelf): ShopCategory => {
    const { id, goods } = made.get(shelf)!
    const named = (shelf.has ?? []).map((part) => own.find(({ name }) => name.includes(part))!)
    return {
      id,
      mch_id,
      name: shelf.name,
      by_hand: shelf.by_hand,
      goods_ids: [...named, ...goods].map((each) => each.id),
      list: (shelf.list ?? []).map(categoryOf),
    }
  }
  state.merchant.categories.push(...shop.map(categoryOf))
}

const said = [
  '送来的时候还是热的，味道很正，下次还点。',
  '包装很严实，一滴都没洒。',
  '有点甜，下次选无糖。',
  '等了快一个小时，饮料里的冰都化了。',
  '带朋友来过店里，外卖和堂食一个味道。',
]
/** What guests say of what they ordered from a menu: more than two pages, and not everybody was content. */
function reviews({ comments, goods, now }: State, mch_id: number) {
  const dishes = goods.filter((each) => each.mch_id === mch_id && each.id > FIRST_GOODS)
  const faces = ['deer', 'owl', 'rabbit', 'cat', 'bear', 'penguin']
  for (let at = 0; at < 26; at++) {
    const dish = dishes[(at * 3) % dishes.length]!
    comments.push({
      id: 5000 + mch_id * 100 + at,
      goods_id: dish.id,
      member_id: 0,
      nickname: `食客${String.fromCharCode(65 + at)}**`,
      avatar_url: `/pictures/${faces[at % faces.length]}.svg`,
      addtime: new Date(now() - at * 40_000_000).toISOString().slice(0, 10),
      score: at % 5 === 3 ? 1 : at % 5 === 2 ? 2 : 3,
      content: said[at % said.length]!,
      pic_list: at % 4 ? [] : [dish.pics[0]!, `${dish.pics[0]}?ground=sand`],
      reply_content: '',
    })
  }
}

/** Who and what there is to see of merchants' shops. */
export function addMerchantSamples(state: State) {
  state.merchants.push(...structuredClone(neighbours))
  const count = { goods: 0, cat: 0 }
  for (const merchant of state.merchants) {
    const known = merchant.id <= 5
    fillShop(state, merchant, known ? (shelves[merchant.id] ?? []) : shelvesOf(merchant), count)
  }
  reviews(state, 1)
  reviews(state, 3)
  state.coupons.push(
    coupon(101, '茶舍下午茶券', 5, 30, { mch_id: 1 }),
    coupon(102, '茶舍见面礼', 2, 0, { mch_id: 1 }),
    coupon(103, '茶舍会员日', 0, 50, { mch_id: 1, discount: 9 }),
    coupon(111, '木作新客券', 10, 99, { mch_id: 2 }),
    coupon(112, '木作满减券', 30, 299, { ...dated, mch_id: 2 }),
    coupon(113, '木作周年庆', 0, 100, { mch_id: 2, discount: 8.5 }),
  )
}
