/*
 * Fills the state with orders and after-sale requests in many stages, for looking at. `lineOf`
 * finds goods by a piece of their name, `goodsPay` works out what was paid, and `sampleOrder`
 * joins both into an order that it pushes to the state. The stage comes from spreading helpers
 * such as `open`, `sent` and `received` into a sample. Ids are fixed by hand, in ranges from 101,
 * 120, 150, 301 and 401, so a new sample must take one that is free.
 */
import type { State } from '..'
import { orderedLine } from '../basket'
import type { Goods } from '../goods'
import { endReturned, newOrder, type Order, type OrderedGoods } from '../orders'
import { askRefund, type Refund } from '../refunds'

/** The member whose orders show every state that an order can be in. */
const BUYER = 6
const DAY = 86_400_000

/**
 * `days` is how long ago it was ordered; `sampleOrder` takes it out before the rest goes into the
 * order.
 */
type More = Partial<Order> & { days?: number }

/**
 * "椰青×3" splits into the name and 3, and a piece without "×" counts as one. The order's id picks
 * the combination, so with two of them an even id takes the first. The line's price is for all its
 * pieces together.
 */
function lineOf(state: State, from: Goods[], piece: string, id: number) {
  const [name = '', num = '1'] = piece.split('×')
  const goods = from.find((each) => each.name.includes(name))!
  const combination = goods.combinations[id % goods.combinations.length]!
  const line = orderedLine(state, { goods, combination, num: Number(num) }, combination.price * Number(num))
  return { mch_id: goods.mch_id, line }
}

/** What is to be paid for the goods after everything that came off their price. */
function goodsPay([line]: OrderedGoods[], goods_price: number, more: More) {
  // `discount` is in tenths, 10 being the full price, and applies after everything else is taken
  // off. With goods of 10000, a coupon of 2000, points worth 300 and a discount of 9.5, 7700 is
  // left and 7315 is paid. A goods card pays for one piece of the first line, so one card on two
  // pieces for 6000 takes off 3000.
  const { coupon_price = 0, points_price = 0, colonel = 0, goods_cards = 0, discount = 10 } = more
  const cards = (goods_cards * line!.price) / line!.num
  const left = goods_price - cards - coupon_price - points_price - colonel - (more.price_change?.amount ?? 0)
  return Math.round((left * discount) / 10)
}

interface Sample extends More {
  id: number
  /** The member's id. */
  buyer: number
  /** "椰青×3" is three pieces of the first goods with that in its name. */
  goods: string[]
  /** Where the goods are found, if not on the mall's shelves. */
  from?: Goods[]
}

/** An order of some days ago, paid by WeChat Pay unless it says otherwise. It takes no stock of today. */
export function sampleOrder(
  state: State,
  { id, buyer, goods, from = state.goods, days = 1, ...more }: Sample,
) {
  const chosen = goods.map((piece) => lineOf(state, from, piece, id))
  const lines = chosen.map(({ line }) => line)
  const goods_price = lines.reduce((sum, { price }) => sum + price, 0)
  const { express_price = 0, extra_price = 0 } = more
  const added_at = state.now() - days * DAY
  const { nickname, mobile } = state.members.find((member) => member.id === buyer)!
  // `more` comes last, so that a sample can replace any default here, the computed `pay_price`
  // included. The seller is that of the first goods, so one sample shouldn't mix merchants.
  const draft = {
    id,
    member_id: buyer,
    store_id: 1,
    mch_id: chosen[0]!.mch_id,
    lines,
    goods_price,
    pay_price: goodsPay(lines, goods_price, more) + express_price + extra_price,
    delivery: 'express' as const,
    name: nickname,
    mobile,
    address: '河南省洛阳市洛龙区开元大道256号云起小区3栋1102',
    added_at,
    payment: 0,
    is_pay: 1,
    paid_at: added_at,
    ...more,
  }
  const order = newOrder(state, draft, id)
  state.orders.push(order)
  return order
}
const sample = (state: State, id: number, goods: string[], more: More = {}) =>
  sampleOrder(state, { id, buyer: BUYER, goods, ...more })

/** How far an order can have come, to be spread into a sample. */
export const open = { payment: -1, is_pay: 0, paid_at: 0 }
export const collected = { delivery: 'shop', address: '', shop_id: 1 } as const
/**
 * Give the order more `days` than `daysAgo`, or it is sent before it was placed.
 */
export const sent = (state: State, daysAgo: number) => ({
  is_send: 1,
  sent_at: state.now() - daysAgo * DAY,
  parcel: { express: '速达快递', express_no: `SD10024${Math.round(daysAgo * 1000)}` },
})
/**
 * Sets the whole course by itself: `received(state, 1)` is ordered five days ago, sent three days
 * ago and confirmed yesterday. A `days` spread after it would break that order.
 */
export const received = (state: State, daysAgo: number) => ({
  ...sent(state, daysAgo + 2),
  is_confirm: 1,
  confirmed_at: state.now() - daysAgo * DAY,
  days: daysAgo + 4,
})

function mallOrders(state: State) {
  const add = (id: number, pieces: string[], more?: More) => sample(state, id, pieces, more)
  // Ordered 72 minutes ago (0.05 days) and sent 15 minutes ago.
  const byRider = {
    delivery: 'waimai',
    is_send: 1,
    sent_at: state.now() - 900_000,
    days: 0.05,
    express_price: 600,
  } as const

  add(101, ['水蜜桃', '椰青×3'], { ...open, days: 0.02, express_price: 800 })
  add(102, ['龙井'], { ...open, days: 0.1, price_change: { reason: '商家改价', amount: 1800 } })
  add(103, ['口红'], { payment: 2, is_pay: 0, days: 0.3, content: '放门口就行，谢谢' })
  add(104, ['可颂×2', '黑巧克力', '红富士'], {
    days: 0.4,
    coupon_price: 2000,
    points: 300,
    points_price: 300,
    discount: 9.5,
    words: '随单送了一包小饼干',
  })
  add(105, ['奶油蛋糕'], { ...collected, days: 0.2, code_ready: true })
  add(106, ['香薰蜡烛×2'], { ...collected, shop_id: 201, days: 0.6 })
  add(107, ['连衣裙'], { days: 0.7, apply_delete: 1 })
  add(108, ['平底锅'], { days: 6, apply_delete: 1, is_cancel: 1 })
  add(109, ['双肩包'], { ...sent(state, 1.1), days: 1.4 })
  add(110, ['正山小种', '龙井'], { ...sent(state, 0.2) })
  add(111, ['鲜香菇×2', '上海青×3'], {
    ...byRider,
    courier: { service: 1, rider: '陈师傅', mobile: '13900000021', distance: 1860 },
    extra_price: 200,
  })
  add(112, ['奶油蛋糕'], {
    ...byRider,
    courier: { service: 2, rider: '李师傅', mobile: '13900000022', distance: 3240 },
  })
  add(113, ['每日坚果', '冷萃咖啡×2', '99草莓'], received(state, 0.5))
  add(114, ['沐浴露×2'], { ...received(state, 1), goods_cards: 1 })
  const atMemberPrice = add(115, ['大芒果×2'], { ...received(state, 3), is_comment: 1, colonel: 500 })
  // Raised only after the order was priced, so the line shows a higher original price while
  // `pay_price` stays as it was.
  atMemberPrice.lines[0]!.original_price += 480
  // `parcel: undefined` has to follow `received`, which brings a parcel along. The line starts as
  // real goods, since `lineOf` needs some to find, and is then rewritten into a payment at the
  // counter.
  const atCounter = add(116, ['正山小种'], { ...received(state, 9), type: 6, parcel: undefined })
  Object.assign(atCounter.lines[0]!, { goods_id: 0, name: '山野茶舍 到店付款', attr_list: [] })

  // More than two pages of what was bought long ago.
  for (let at = 0; at < 24; at++) {
    // Reads every third goods from 60 up to 129, so the shelves must hold at least 130.
    const ware = state.goods[60 + at * 3]!.name
    add(120 + at, [`${ware}×${1 + (at % 3)}`], { ...received(state, 20 + at * 9), is_comment: 1 })
  }
}

/** After-sale requests in every state, of both kinds. */
function refunds(state: State) {
  const returned = { is_agree: 1, is_user_send: 1, express: '白鸽快运', express_no: 'BG77182046' }
  const requests: [type: number, goods: string, desc: string, more: Partial<Refund>][] = [
    [1, '连衣裙', '尺码偏小，想退掉', {}],
    [1, '水蜜桃', '收到时有两个压坏了', { is_agree: 1 }],
    [1, '跑鞋', '和描述的颜色不一样', returned],
    [1, '胶片相机', '不想要了', { ...returned, status: 1 }],
    [1, '帐篷', '用过一次觉得不合适', { status: 3 }],
    [2, '牛仔裤', '想换成大一码', {}],
    [2, '茶杯 1号', '杯口有个小缺口，麻烦换一只', { is_agree: 1, status: 2 }],
    [2, '双肩包', '想换另一个颜色', { status: 3 }],
  ]
  requests.forEach(([type, goods, desc, more], at) => {
    const order = sample(state, 150 + at, [goods], received(state, 1))
    const pics =
      at % 3 === 1 ? ['sand', 'rose'].map((ground) => `/pictures/package.svg?ground=${ground}`) : []
    // The stage is written straight over the new request, bypassing `decideRefund` and
    // `receiveReturn`, so no money is given back. The requests take the ids 160 to 167, next to
    // their orders' 150 to 157.
    Object.assign(askRefund(state, order, order.lines[0]!, { type, desc, pics }), more, { id: 160 + at })
    // `receiveReturn` would have ended the order; as it is bypassed, that is done here.
    if (more.status === 1) endReturned(state, order)
  })
}

/** Opened by address until their own lists are there. */
function campaignOrders(state: State) {
  // The line takes the order's id too, in place of the one that `orderedLine` gave it.
  const flash = (id: number, goods: string, more: More = {}) =>
    (sample(state, id, [goods], { kind: 'MIAOSHA', ...more }).lines[0]!.id = id)
  flash(301, '胶片相机')
  flash(302, '可颂', { ...sent(state, 1), coupon_price: 500 })
  flash(303, '每日坚果', { ...collected, shop_id: 2 })
  flash(304, '双肩包', received(state, 1))

  // Paid with points alone: the `pay_price` of 0 replaces the one worked out from the goods.
  sample(state, 401, ['慢生活'], { ...received(state, 2), kind: 'IN', points: 900, pay_price: 0 })
}

export function addOrderSamples(state: State) {
  mallOrders(state)
  refunds(state)
  campaignOrders(state)
}
