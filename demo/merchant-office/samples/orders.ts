import { earnFrom } from '../../distribution/state/earnings'
import type { State } from '../../mall/state'
import { makeGoods, type Goods } from '../../mall/state/goods'
import type { Merchant } from '../../mall/state/merchants'
import type { Order } from '../../mall/state/orders'
import { join } from '../../mall/state/people'
import { askRefund, type Refund } from '../../mall/state/refunds'
import { collected, open, received, sampleOrder, sent } from '../../mall/state/samples/orders'

const HOUR = 3_600_000

/** Who buys from 远山货铺. */
const buyers = [
  [81, '温如初', 'parrot'],
  [82, '叶小舟', 'sailboat'],
  [83, '唐一白', 'swan'],
] as const

const wet = ['sand', 'rose'].map((ground) => `/pictures/package.svg?ground=${ground}`)
/** What buyers ask for, and how far that has come. */
const requests: [goods: string, type: number, desc: string, more: Partial<Refund>][] = [
  ['香菇', 1, '收到时有几个受潮了，想退掉', { pics: wet }],
  ['土蜂蜜', 2, '瓶盖有点松，麻烦换一瓶', {}],
  ['核桃', 1, '买多了，没有拆封', { is_agree: 1 }],
  ['花器', 2, '边上磕了一个小口，麻烦换一只', { is_agree: 1, status: 2 }],
  ['果篮', 1, '比想象的小一些', { status: 3 }],
]

type More = Partial<Order> & { days?: number }
type Sell = (id: number, goods: string[], more?: More) => Order

/** Sells the shop's goods as a kind of order, in campaigns for a share of the price. */
function selling(state: State, from: Goods[], kind?: Order['kind'], share = 1): Sell {
  const priced = from.map((goods) => ({
    ...goods,
    combinations: goods.combinations.map((each) => ({ ...each, price: Math.round(each.price * share) })),
  }))
  return (id, goods, more) => {
    const order = sampleOrder(state, { id, buyer: 81 + (id % 3), goods, from: priced, kind, ...more })
    if (order.is_confirm) earnFrom(state, order, order.confirmed_at)
    return order
  }
}

/** The first few requests, each for an order of its own. */
function ask(state: State, sell: Sell, first: number, count: number, more?: More) {
  requests.slice(0, count).forEach(([goods, type, desc, then], at) => {
    const order = sell(first + at, [goods], { ...received(state, 1 + at), ...more })
    const refund = askRefund(state, order, order.lines[0]!, { type, desc, pics: [] })
    Object.assign(refund, { ...then, id: order.id + 500, asked_at: state.now() - (at + 1) * 5 * HOUR })
  })
}

const cancelled = { is_cancel: 1, apply_delete: 1 }

function ordinary(state: State, sell: Sell, shop: Merchant) {
  sell(8001, ['香菇×2'], { ...open, days: 0.02, express_price: 600 })
  sell(8002, ['土蜂蜜', '核桃×2'], { ...open, days: 0.2 })
  sell(8003, ['核桃'], { days: 0.3, content: '麻烦挑大一点的，送长辈，谢谢' })
  sell(8004, ['果篮'], { days: 0.1, delivery: 'waimai', express_price: 400 })
  sell(8005, ['花器×2'], { days: 0.5, apply_delete: 1 })
  sell(8006, ['土蜂蜜'], { ...collected, days: 0.7, shop_id: shop.id * 100 + 1 })
  sell(8007, ['香菇', '果篮'], { days: 1.2 })
  sell(8008, ['核桃×3'], sent(state, 1.1))
  sell(8009, ['花器'], { ...cancelled, days: 4 })
  ask(state, sell, 8010, 5)
}

function inGroups(state: State, sell: Sell) {
  const ends_at = state.now() + 24 * HOUR
  const complete = { group: { status: 3, ends_at } } as const
  sell(8040, ['核桃'], { ...open, group: { status: 1, ends_at }, days: 0.01 })
  sell(8041, ['香菇'], { ...complete, days: 0.4 })
  sell(8042, ['土蜂蜜'], { ...complete, days: 0.6, apply_delete: 1 })
  sell(8043, ['果篮'], { ...complete, ...sent(state, 0.8) })
  sell(8044, ['核桃×2'], { ...complete, ...received(state, 3) })
  sell(8045, ['花器'], { ...complete, ...cancelled, days: 6 })
  ask(state, sell, 8046, 2, complete)
}

function inFlashSales(state: State, sell: Sell) {
  sell(8050, ['土蜂蜜'], { ...open, days: 0.01 })
  sell(8051, ['果篮'], { days: 0.3 })
  sell(8052, ['花器'], { days: 0.5, apply_delete: 1 })
  sell(8053, ['核桃×2'], sent(state, 0.9))
  sell(8054, ['香菇'], received(state, 3))
  sell(8055, ['土蜂蜜'], { ...cancelled, days: 5 })
  ask(state, sell, 8056, 2)
}

/** Places at a table in the shop, which anybody can book. */
function addTasting(state: State, mch_id: number) {
  const specs = { 场次: ['周六下午', '周日下午'] }
  const goods = makeGoods(['山货品鉴会', 'mushroom', '预约', 58, { unit: '次', specs }], 1101, 5)
  const tasting = { ...goods, mch_id, form: [], refundable: true }
  state.booking.offers.push(tasting)
  return tasting
}
function bookings(state: State, sell: Sell) {
  const book = (id: number, more: More) => sell(id, ['品鉴会'], { delivery: 'shop', address: '', ...more })
  book(8060, { ...open, days: 0.02 })
  book(8061, { days: 0.4 })
  book(8062, { days: 1, is_send: 1, sent_at: state.now() - 5 * HOUR })
  book(8063, { days: 8, is_send: 1, is_confirm: 1, confirmed_at: state.now() - 100 * HOUR })
  book(8064, { days: 0.6, apply_delete: 1 })
  book(8065, { ...cancelled, days: 3 })
  book(8066, { days: 2 })
  state.booking.refused.add(8066)
}

/** Orders of all kinds in every state, and what their buyers ask for. The keeper of the shop sends and decides by hand. */
export function addMerchantOrders(state: State, shop: Merchant) {
  shop.by_hand = true
  for (const [id, name, drawing] of buyers) join(state, id, name, drawing, { money: 500, integral: 300 })
  const goods = state.goods.filter(({ mch_id }) => mch_id === shop.id)
  ordinary(state, selling(state, goods), shop)
  inGroups(state, selling(state, goods, 'PINTUAN', 0.8))
  inFlashSales(state, selling(state, goods, 'MIAOSHA', 0.7))
  bookings(state, selling(state, [addTasting(state, shop.id)], 'BOOK'))
}
