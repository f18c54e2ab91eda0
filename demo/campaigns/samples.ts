/*
 * Fills the state with flash-sale orders, refunds, bargains and coupons, mostly for one member, so
 * that the various tabs and outcomes have something to show. Goods, coupons and that member must
 * be in the state beforehand. The steps inside a bargain follow its life: cuts come while it runs,
 * and an end or an order comes after them.
 */
import type { State } from '../mall/state'
import { ownCoupon } from '../mall/state/coupons'
import { join } from '../mall/state/people'
import { askRefund } from '../mall/state/refunds'
import { collected, open, received, sampleOrder, sent } from '../mall/state/samples/orders'
import { boundsOf, cut, goodsOf, standOf, type Bargain } from './state/bargains'
import { salePrice } from './state/slots'

/** 罗一鸣, who catches sales and lets his friends cut prices. */
const BUYER = 40
const HOUR = 3_600_000

/** Flash-sale orders in every tab. */
function saleOrders(state: State) {
  // Returns a copy at the sale price, so the goods of the mall keep their own: 10000 cents become
  // 7000 here. Goods and combinations both go through it.
  const atSalePrice = <Priced extends { price: number }>(priced: Priced) => ({
    ...priced,
    price: salePrice(priced),
  })
  const from = state.goods.map((goods) => ({
    ...atSalePrice(goods),
    combinations: goods.combinations.map(atSalePrice),
  }))
  type More = Partial<Parameters<typeof sampleOrder>[1]>
  // more is spread last, so a sample can replace any of the defaults before it.
  const add = (id: number, goods: string, more: More = {}) =>
    sampleOrder(state, { id, buyer: BUYER, goods: [goods], from, kind: 'MIAOSHA', ...more })
  add(4050, '阳光玫瑰×2', { ...open, days: 0.1 })
  add(4051, '每日坚果')
  add(4052, '可颂', { payment: 2, is_pay: 0, paid_at: 0 })
  add(4053, '椰青×6', { apply_delete: 1 })
  add(4054, '头戴耳机', sent(state, 1))
  // The order of the spreads matters: sent may overwrite fields of collected, and parcel is
  // blanked after both.
  add(4055, '咖啡豆', { ...collected, ...sent(state, 0.5), parcel: undefined })
  add(4056, '大芒果', received(state, 1))
  add(4057, 'T恤', { ...received(state, 6), is_comment: 1 })
  add(4058, '麒麟西瓜', { ...open, is_cancel: 1, days: 3 })
  add(4059, '跑鞋', { is_cancel: 1, apply_delete: 1, days: 5 })
  const returned = add(4060, '水蜜桃', received(state, 2))
  // The id of the refund is replaced by a fixed one, so that the sample keeps the same number.
  askRefund(state, returned, returned.lines[0]!, { type: 1, desc: '有两个压坏了', pics: [] }).id = 4061
  const exchanged = add(4062, 'T恤', received(state, 3))
  const request = { type: 2, desc: '想换大一码', pics: [] }
  Object.assign(askRefund(state, exchanged, exchanged.lines[0]!, request), { id: 4063, status: 3 })
}

/** Bargains on their way, at the lowest price, bought and lapsed; one of a friend's, too. */
function bargains(state: State) {
  const friends = [
    ['苏木', 'hamster'],
    ['林间小满', 'deer'],
    ['周末不加班', 'sloth'],
    ['阿橘', 'cat'],
    ['北极星', 'polar-bear'],
  ].map(([name, drawing], at) => join(state, 45 + at, name!, drawing!, { money: 300 }))
  const owner = state.members.find(({ id }) => id === BUYER)!
  const begin = (id: number, member_id: number, goods_id: number, hours: number) => {
    // Hours may be fractions: 21.5 leaves 21 and a half hours. The bargain is returned as the same
    // object that the state holds, so later changes to it count.
    const bargain: Bargain = { id, member_id, goods_id, ends_at: state.now() + hours * HOUR, cuts: [] }
    state.campaigns.bargains.push(bargain)
    return bargain
  }

  const running = begin(4070, BUYER, 3, 21.5)
  for (const member of [owner, friends[0]!]) cut(state, running, member)
  // Three cuts reach the floor: the owner takes 40 percent of what can be cut, the first friend
  // 30, and the second the rest.
  const atFloor = begin(4071, BUYER, 24, 5.2)
  for (const member of [owner, friends[1]!, friends[2]!]) cut(state, atFloor, member)

  // So many friends that they fill more than a page.
  const popular = begin(4072, BUYER, 36, 47.3)
  const { price, floor } = boundsOf(goodsOf(state, popular))
  const people = ['小鹿乱撞', '阿柚', '晚风与海', '西西', '老李头', '椰子不加冰', '山里来信']
  const faces = ['deer', 'tangerine', 'owl', 'rabbit', 'coconut']
  // Written directly, because cut allows one cut for each member_id and these friends share 0. The
  // cuts add up to about 24/30 of what can be cut plus 1932 cents (7 times the sum of 0 to 23), so
  // the goods must cost roughly 13800 cents or more, or the price would fall below its floor.
  popular.cuts = Array.from({ length: 24 }, (_, at) => ({
    member_id: at ? 0 : BUYER,
    nickname: at ? people[at % people.length]! : owner.nickname,
    avatar_url: at ? `/pictures/${faces[at % faces.length]}.svg` : owner.avatar_url,
    amount: Math.round((price - floor) / 30) + at * 7,
  }))

  const lapsed = begin(4073, BUYER, 42, 1)
  cut(state, lapsed, owner)
  // Moved into the past only after the cut, since cut does nothing once the time is up.
  lapsed.ends_at = state.now() - 3 * HOUR
  const bought = begin(4074, BUYER, 39, 9)
  for (const member of [owner, friends[3]!]) cut(state, bought, member)
  const goods = goodsOf(state, bought)
  // The order is given the price that the cuts have reached, on a copy of the first combination,
  // the one that boundsOf counts from.
  const combination = { ...goods.combinations[0]!, price: standOf(state, bought).price }
  const from = [{ ...goods, combinations: [combination] }]
  const times = { ...sent(state, 0.2), days: 0.4 }
  const order = sampleOrder(state, { id: 4064, buyer: BUYER, goods: [goods.name], from, ...times })
  // This link is what makes standOf report the bargain as bought, with no time left despite its
  // nine hours. The cuts had to come before it.
  order.lines[0]!.bargain_order_id = bought.id

  // Waits for 罗一鸣 and everybody else who has its link.
  cut(state, begin(4075, 45, 28, 30), friends[0]!)
}

/** Who and what there is to see of flash sales and bargains. */
export function addCampaignsSamples(state: State) {
  saleOrders(state)
  bargains(state)
  for (const coupon of state.coupons.filter(({ id }) => id === 1 || id === 6))
    state.ownedCoupons.push(ownCoupon(coupon, BUYER, state.newId(), state.now()))
}
