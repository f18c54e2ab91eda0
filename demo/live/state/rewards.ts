import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'
import { balanceOf, move } from '../../mall/state/ledger'
import { isReturned, type Order, type OrderedGoods } from '../../mall/state/orders'
import type { Refund } from '../../mall/state/refunds'

/** What an anchor earns with goods, of what these cost. */
export const rewardOf = (price: number) => Math.round(price / 10)

function anchorOf({ live }: State, order: Order) {
  const room = live.rooms.find(({ id }) => id === order.live_room)
  return live.anchors.find(({ id }) => id === room?.anchor_id)
}

/** It counts what was on sale in the room when it was ordered. */
function earnsReward(state: State, order: Order, { goods_id }: OrderedGoods) {
  const shelf = anchorOf(state, order)?.shelf ?? []
  return shelf.some(
    (each) =>
      each.goods_id === goods_id &&
      each.from <= order.added_at &&
      !(each.until && each.until <= order.added_at),
  )
}

/** What an order brings its anchor; goods that were given back bring nothing. */
export const rewardFor = (state: State, order: Order) =>
  order.lines
    .filter((line) => earnsReward(state, order, line))
    .filter((line) => !isReturned(state, line))
    .reduce((sum, { price }) => sum + rewardOf(price), 0)

/** The orders that somebody's rooms have brought, newest first. */
export const ordersOf = (state: State, anchor_id: number) =>
  state.orders
    .filter((order) => !order.is_cancel && anchorOf(state, order)?.id === anchor_id)
    .filter((order) => order.lines.some((line) => earnsReward(state, order, line)))
    .sort((a, b) => b.added_at - a.added_at || b.id - a.id)

const SETTLES_AFTER = 10

/** The buyer has the goods. */
export function expectReward(state: State, order: Order) {
  if (anchorOf(state, order)) later(state, SETTLES_AFTER, () => settleReward(state, order))
}
export function settleReward(state: State, order: Order, time = state.now()) {
  const { settled } = state.live
  if (settled.has(order.id)) return
  settled.add(order.id)
  const owner = anchorOf(state, order)!.member_id
  move(state, {
    purse: 'anchor',
    owner,
    amount: rewardFor(state, order),
    kind: 'order',
    text: '直播佣金',
    time,
  })
}

/** Goods came back: what had been settled for them goes, as far as it is still there. */
export function loseReward(state: State, { order, line }: Refund) {
  if (!state.live.settled.has(order.id) || !earnsReward(state, order, line)) return
  const owner = anchorOf(state, order)!.member_id
  const amount = -Math.min(rewardOf(line.price), balanceOf(state, 'anchor', owner))
  move(state, { purse: 'anchor', owner, amount, kind: 'refund', text: '订单退款' })
}
