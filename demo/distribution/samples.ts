/*
 * Fills a fresh state with a distributor, the tree of members below her, their orders, her
 * withdrawals and subsidies, and a shop keeper with one collected order. The order of the calls
 * matters: members join before orders name them as buyers, and parents before those they brought.
 * Received orders go through earnFrom, so the purses hold what the ordinary rules yield.
 */
import type { State } from '../mall/state'
import { move, record } from '../mall/state/ledger'
import type { Order } from '../mall/state/orders'
import { join } from '../mall/state/people'
import { collected, open, received, sampleOrder, sent } from '../mall/state/samples/orders'
import { earnFrom } from './state/earnings'

const DISTRIBUTOR = 25
const KEEPER = 39
const DAY = 86_400_000

/** Whom she brought to the mall, whom these brought, and so on; some brought nobody. */
const team: [id: number, name: string, face: string, parent_id: number][] = [
  [26, '许念', 'fox', DISTRIBUTOR],
  [27, '江一白', 'polar-bear', DISTRIBUTOR],
  [28, '唐小糖', 'pig-face', DISTRIBUTOR],
  [29, '郑可', 'frog', DISTRIBUTOR],
  [30, '白露', 'swan', 26],
  [31, '陆知行', 'owl', 26],
  [32, '秦朗', 'lion', 27],
  [33, '阿树', 'deer', 30],
]

/**
 * The first five orders never pass through earnFrom, so they bring nothing into a purse; the
 * sixteen after them do.
 */
function teamOrders(state: State) {
  const add = (id: number, buyer: number, goods: string[], more: Partial<Order> & { days?: number } = {}) =>
    sampleOrder(state, { id, buyer, goods, ...more })
  add(2501, 26, ['水蜜桃×2'], { ...open, days: 0.1 })
  add(2502, 27, ['跑鞋'], { days: 0.5 })
  add(2503, 30, ['连衣裙'], sent(state, 1))
  add(2504, 33, ['每日坚果×3'], sent(state, 0.5))
  add(2505, 28, ['双肩包'], { days: 2, is_cancel: 1 })
  // Eight buyers take turns, two orders each. With at = 9 the order is 2519, its buyer 27, its
  // ware the one at index 35, and 29 is passed as its age in days. The goods list must therefore
  // reach index 41.
  for (let at = 0; at < 16; at++) {
    const buyer = [26, 27, 30, 28, 33, 32, 29, 31][at % 8]!
    const ware = state.goods[26 + at]!
    const order = add(2510 + at, buyer, [ware.name], received(state, 2 + at * 3))
    // The time of receipt is passed on, or all the commission would be dated now.
    earnFrom(state, order, order.confirmed_at)
  }
}

/** Requests in every state. The money has left the purse, but for the one that was refused. */
function withdrawals(state: State) {
  const payee = { name: '顾长风', mobile: '13800000025', bank_name: '' }
  // Cash is in cents, so 2000 is 20 yuan; the list is written newest first.
  const requests: [cash: number, status: number, daysAgo: number][] = [
    [2000, 0, 1],
    [1500, 1, 2],
    [3000, 2, 9],
    [1200, 3, 15],
    [2500, 2, 21],
  ]
  // Reversed because the state keeps withdrawals oldest first, and the handlers rely on that to
  // show the newest on top.
  for (const [cash, status, daysAgo] of requests.reverse()) {
    const time = state.now() - daysAgo * DAY
    const purse = { purse: 'commission', owner: DISTRIBUTOR } as const
    // A refused request would be taken out and given back, which comes to nothing, so no movement
    // is made for it. The other four take 9000 cents together.
    if (status !== 3) move(state, { ...purse, amount: -cash, kind: 'cash', text: '提现', time })
    state.distribution.withdrawals.push({
      ...purse,
      ...payee,
      id: state.newId(),
      member_id: DISTRIBUTOR,
      cash,
      pay_type: 1,
      status,
      added_at: time,
    })
  }
}

/**
 * Thirteen payments, four days apart, from 52 days ago to 4 days ago. Amounts go round 500, 760,
 * 1020 and 1280 cents, so at = 5 gives 760 with the third text, 32 days ago.
 */
function subsidies(state: State) {
  const texts = ['新人推广补贴', '月度活跃补贴', '节日活动补贴']
  for (let at = 0; at < 13; at++)
    move(state, {
      purse: 'subsidy',
      owner: DISTRIBUTOR,
      amount: 500 + (at % 4) * 260,
      kind: 'subsidy',
      text: texts[at % 3]!,
      time: state.now() - (13 - at) * 4 * DAY,
    })
}

/** Who and what there is to see of distributors, and of people who run a pick-up point or a store. */
export function addDistributionSamples(state: State) {
  join(state, 24, '宁远', 'bear')
  join(state, DISTRIBUTOR, '顾长风', 'eagle', { is_distributor: 1, money: 58, parent_id: 24, parent: '宁远' })
  for (const [id, name, face, parent_id] of team) {
    // The parent must have joined already, so a row of the team has to stand below that of its
    // parent.
    const parent = state.members.find((member) => member.id === parent_id)!.nickname
    join(state, id, name, face, { parent_id, parent })
  }
  teamOrders(state)
  withdrawals(state)
  subsidies(state)

  // The 2 is the id of the shop she runs and matches the shop_id of the order below, so its
  // service fee lands in her purse.
  join(state, KEEPER, '杜店长', 'beaver', { is_tuanzhang: 2 })
  // Later entries win: the order starts as a received one, then takes the fields of a collected
  // one and loses its parcel.
  const atCounter = { ...received(state, 1), ...collected, parcel: undefined, shop_id: 2 }
  const order = sampleOrder(state, { id: 2601, buyer: 22, goods: ['降噪头戴耳机×5'], ...atCounter })
  earnFrom(state, order, order.confirmed_at)
  record(state, { purse: 'mch', owner: 1, amount: 128_600, kind: 'order', text: '订单收入' })
}
