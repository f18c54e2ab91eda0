import { clip } from '../video'
import { everyCategory, type DemoCategory } from './categories'
import { hurried, wares, type Ware } from './wares'

/** One value of each specification group, with its stock and price. Prices are in cents. */
export interface Combination {
  attr_ids: number[]
  num: number
  price: number
  no: string
  pic?: string
}
interface SpecGroup {
  id: number
  name: string
  values: { id: number; name: string }[]
}

/** A goods as the mall itself keeps it; each screen is told what it needs of it. */
export interface Goods {
  id: number
  name: string
  /** The category it stands in, and its id. */
  cat: string
  cat_id: number
  brand_id: number
  /** 0 for the mall's own goods. */
  mch_id: number
  drawing: string
  pics: string[]
  unit: string
  price: number
  original_price: number
  /** Goods without specifications have one group with one value, both with id 1. */
  groups: SpecGroup[]
  combinations: Combination[]
  sales: number
  added: number
  detail: string
  /** What its seller promises, in a few words each. */
  services: string[]
  /** Points that a buyer is given for each piece. */
  points: number
  video_url: string
  /** The price is told on request. */
  is_negotiable: boolean
  /** The most that one member may buy, 0 without a limit. */
  one_buy_limit: number
  /** Sold as a card that is used in the shop: bought at once, never through a cart. */
  verify_card_id: number
  /** Cheaper from certain quantities on. */
  tiers: { num: number; price: number }[]
  is_hot: boolean
  /** 1 on sale, 0 not. */
  status: number
  is_delete: number
}

/** What shoppers may find, see and buy. Orders name any goods that ever was. */
export const goodsOnSale = ({ goods }: { goods: Goods[] }) => goods.filter(isOnSale)
export const isOnSale = ({ status, is_delete }: Goods) => status === 1 && !is_delete

const unpictured = (goods: Goods): Goods => ({
  ...goods,
  pics: [''],
  combinations: goods.combinations.map((row) => ({ ...row, pic: undefined })),
  detail: `<p>${goods.name}</p>`,
})

const product = <Value>(lists: Value[][]): Value[][] =>
  lists.reduce<Value[][]>((rows, list) => rows.flatMap((row) => list.map((value) => [...row, value])), [[]])

/** A goods out of a line of what is sold, in a category of the mall or of a merchant's shop. */
export function makeGoods([name, drawing, cat, yuan, more = {}]: Ware, id: number, cat_id: number): Goods {
  const price = Math.round(yuan * 100)
  const cover = `/pictures/${drawing}.svg`
  const groups: SpecGroup[] = more.specs
    ? Object.entries(more.specs).map(([group, values], place) => ({
        id: id * 100 + place * 20,
        name: group,
        values: values.map((value, at) => ({ id: id * 100 + place * 20 + at + 1, name: value })),
      }))
    : [{ id: 1, name: '规格', values: [{ id: 1, name: '默认' }] }]
  const combinations = product(groups.map((group) => group.values)).map((values, at) => ({
    attr_ids: values.map((value) => value.id),
    num: more.soldOut?.includes(values.map((value) => value.name).join('/')) ? 0 : (more.stock ?? 40 + at),
    price: price + values.reduce((sum, value) => sum + (more.plus?.[value.name] ?? 0) * 100, 0),
    no: `69${String(id).padStart(5, '0')}${String(at).padStart(3, '0')}`,
    pic:
      values.length > 1 || more.specs
        ? `${cover}?ground=${['peach', 'sky', 'mint', 'lilac', 'sand'][at % 5]}`
        : undefined,
  }))
  return {
    id,
    name,
    cat,
    cat_id,
    brand_id: more.brand ?? 0,
    mch_id: more.mch ?? 0,
    drawing,
    pics: [cover, ...(more.pics ?? []).map((each) => `/pictures/${each}.svg`), `${cover}?ground=sand`],
    unit: more.unit ?? '件',
    price,
    original_price: Math.round((more.original ?? yuan) * 100),
    groups,
    combinations,
    sales: (id * 137) % 2400,
    added: id,
    detail: `<p>${more.about ?? `${name}，产地直供，严选好物，品质保证。`}</p><p><img src="${cover}?w=750&h=520" alt="${name}"></p><h3>购买须知</h3><p>下单后四十八小时内发货，签收七天内无理由退换。</p><p><img src="${cover}?w=750&h=420&ground=sand" alt=""></p>`,
    services: more.negotiable ? [] : ['48小时发货', '七天无理由退换', '正品保证'],
    points: 0,
    video_url: more.video ? clip('fruit') : '',
    is_negotiable: !!more.negotiable,
    one_buy_limit: more.limit ?? 0,
    verify_card_id: more.card ? id : 0,
    tiers: (more.tiers ?? []).map(([num, each]) => ({ num, price: Math.round(each * 100) })),
    is_hot: !!more.hot,
    status: 1,
    is_delete: 0,
  }
}

export function createGoods(categories: DemoCategory[]) {
  const idOf = new Map(everyCategory(categories).map(({ name, id }) => [name, id]))
  const make = (line: Ware, index: number) => makeGoods(line, index + 1, idOf.get(line[2])!)
  return [...wares.map(make), ...hurried.map((line, index) => unpictured(make(line, wares.length + index)))]
}

/** The combination of the given values, whatever their order. */
export const combinationOf = (goods: Goods, attr_ids: (number | string)[]) => {
  const wanted = attr_ids.map(Number)
  return goods.combinations.find(
    ({ attr_ids: ids }) => ids.length === wanted.length && ids.every((id) => wanted.includes(id)),
  )
}

export const stockOf = (goods: Goods) => goods.combinations.reduce((sum, { num }) => sum + num, 0)
