import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import type { Wanted } from '../../mall/state/basket'
import type { Goods } from '../../mall/state/goods'
import type { Member } from '../../mall/state/people'

/** Bargains: each visitor cuts a price once, down to a floor. Amounts are in cents, times in ms. */

/** A goods whose price can be cut: by turns nobody can begin for so many seconds, and then everybody can. */
export interface BargainOffer {
  goods_id: number
  waits: number
  runs: number
}
interface Cut {
  /** 0 for people who are not among the accounts. */
  member_id: number
  nickname: string
  avatar_url: string
  amount: number
}
export interface Bargain {
  id: number
  member_id: number
  goods_id: number
  ends_at: number
  cuts: Cut[]
}

const DAY = 86_400
const offer = (goods_id: number, waits = 0, runs = 3 * DAY): BargainOffer => ({ goods_id, waits, runs })

/** The first four begin late, run all the time, change while one watches, and are over. */
export const createOffers = () => [
  offer(34, 90_000, 3600),
  offer(10, 0, 7200),
  offer(26, 20, 20),
  offer(4, 0, 0),
  ...[3, 24, 28, 31, 36, 39, 42, 45, 47, 18, 19].map((id) => offer(id)),
]

/** What the goods costs before anybody cuts, and the least that it can become. */
export function boundsOf({ combinations }: Goods) {
  const { price } = combinations[0]!
  return { price, floor: Math.round(price * 0.3) }
}
export const goodsOf = ({ goods }: State, { goods_id }: { goods_id: number }) =>
  goods.find(({ id }) => id === goods_id)!

/** Where a bargain stands. It is over when its time is, and when its goods has been bought. */
export function standOf(state: State, bargain: Bargain) {
  const { price: before, floor } = boundsOf(goodsOf(state, bargain))
  const cut = bargain.cuts.reduce((sum, { amount }) => sum + amount, 0)
  const order = state.orders.find(
    ({ is_cancel, lines }) => !is_cancel && lines.some((line) => line.bargain_order_id === bargain.id),
  )
  const left = Math.max(0, Math.ceil((bargain.ends_at - state.now()) / 1000))
  return {
    before,
    floor,
    cut,
    price: before - cut,
    /** From 0 to 1. */
    share: cut / (before - floor),
    bought: !!order,
    /** Seconds until it is over. */
    left: order ? 0 : left,
    /** 0 running, 1 succeeded, 2 failed. */
    status: order ? 1 : left ? 0 : 2,
  }
}

/** The member's running bargain on a goods. */
export const runningOf = (state: State, member_id: number | undefined, goods_id: number) =>
  state.campaigns.bargains.find(
    (bargain) =>
      bargain.member_id === member_id && bargain.goods_id === goods_id && standOf(state, bargain).left,
  )

/** The owner takes off two fifths of what can be cut, each friend three tenths, and the last one what is left. */
export function cut(state: State, bargain: Bargain, { id, nickname, avatar_url }: Member) {
  const { left, floor, before, price } = standOf(state, bargain)
  if (!left || price === floor || bargain.cuts.some(({ member_id }) => member_id === id)) return 0
  const share = id === bargain.member_id ? 0.4 : 0.3
  const amount = Math.min(Math.round((before - floor) * share), price - floor)
  bargain.cuts.push({ member_id: id, nickname, avatar_url, amount })
  return amount
}

/** What the owner of a bargain buys, at the price of this moment. */
export function bargainedGoods(state: State, member: Member, wanted: number): Wanted {
  const bargain = state.campaigns.bargains.find(({ id }) => id === wanted)
  if (bargain?.member_id !== member.id) throw new Refusal('砍价不存在')
  const { left, bought, price } = standOf(state, bargain)
  if (bought) throw new Refusal('这次砍价的商品已经购买过了')
  if (!left) throw new Refusal('砍价已结束')
  const goods = goodsOf(state, bargain)
  const combination = goods.combinations[0]!
  if (!combination.num) throw new Refusal('商品库存不足')
  return { goods, combination, num: 1, price, bargain_order_id: bargain.id }
}
