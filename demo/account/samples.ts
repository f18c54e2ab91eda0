import type { State } from '../mall/state'
import { ownCoupon } from '../mall/state/coupons'
import { join } from '../mall/state/people'
import { open, received, sampleOrder, sent } from '../mall/state/samples/orders'

const DAY = 86_400_000

/** Goods and merchants' shops that a member looked at, by how many days ago. */
const lookedAt: [days: number, goods: number[], shops: number[]][] = [
  [0, [1, 12, 23, 34, 45], [1, 3]],
  [1, [2, 7, 30], [2]],
  [2, [5, 18, 27, 41, 52, 60, 71], []],
  [5, [9], [1]],
  [12, [14, 15], [3, 2]],
]

function addVisits(state: State, member_id: number) {
  const visit = (days: number, type: number) => (id: number, at: number) => ({
    log_id: state.newId(),
    member_id,
    type,
    id,
    // Within the first minutes of the day, it is still today.
    time: state.now() - days * DAY - at,
  })
  for (const [days, goods, shops] of lookedAt)
    state.visits.push(...goods.map(visit(days, 0)), ...shops.map(visit(days, 1)))
}

/** Who and what there is to see of the member centre. */
export function addAccountSamples(state: State) {
  const buyer = 10
  join(state, buyer, '何晚晴', 'owl', { money: 520, integral: 1600, level: 1, level_name: '银卡会员' })
  join(state, 11, '许知远', 'penguin', { is_admin: 1 })

  const order = (id: number, goods: string[], more: object) =>
    sampleOrder(state, { id, buyer, goods, ...more })
  order(1001, ['椰青×2'], { ...open, days: 0.03 })
  order(1002, ['香薰蜡烛'], { days: 0.5 })
  order(1003, ['每日坚果×2'], { days: 0.8 })
  order(1004, ['双肩包'], { ...sent(state, 1), days: 1.5 })
  order(1005, ['正山小种'], received(state, 6))

  addVisits(state, buyer)
  for (const goods_id of [1, 8, 17, 26, 33, 39, 44, 58, 63, 70, 77, 84])
    state.favorites.push({ member_id: buyer, goods_id })
  for (const topic_id of [1, 4, 5, 7]) state.account.favoriteTopics.push({ member_id: buyer, topic_id })
  for (const id of [1, 2])
    state.ownedCoupons.push(ownCoupon(state.coupons[id - 1]!, buyer, state.newId(), state.now()))
}
