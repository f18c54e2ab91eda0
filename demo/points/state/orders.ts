import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'
import { balanceOf, move } from '../../mall/state/ledger'
import { sendOrder } from '../../mall/state/orderLife'
import { makeOrders, payOrders, type Order, type OrderDraft } from '../../mall/state/orders'

const READY_AFTER = 20

/** Pays the money part. What is collected is made ready, too: its code waits for that. */
export function payPointsOrder(state: State, order: Order) {
  payOrders(state, [order], 0)
  if (order.delivery === 'shop') later(state, READY_AFTER, () => sendOrder(state, order))
}

/** Takes the points at once; an order that needs no money is complete. */
export function makePointsOrder(state: State, { points = 0, ...draft }: OrderDraft) {
  const owner = draft.member_id
  if (points > balanceOf(state, 'integral', owner)) throw new Refusal('积分不足')
  const [order] = makeOrders(state, [{ ...draft, kind: 'IN' }])
  move(state, {
    purse: 'integral',
    owner,
    amount: -points,
    kind: 'exchange',
    text: `兑换${draft.lines[0]!.name}`,
  })
  order!.points = points
  if (!order!.pay_price) payPointsOrder(state, order!)
  return order!
}
