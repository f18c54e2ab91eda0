import type { State } from '../../mall/state'
import { balanceOf, move, type Purse } from '../../mall/state/ledger'
import { isReturned, type Order, type OrderedGoods } from '../../mall/state/orders'
import type { Member } from '../../mall/state/people'
import type { Refund } from '../../mall/state/refunds'
import { afterFee, merchantsPart } from '../../merchant-office/state/settlements'

/** A distributor who earns with an order, and how far from its buyer they stand; 1 is next to them. */
export interface Earner {
  member_id: number
  level: number
}

/** What each level earns of the mall's own goods, in hundredths. */
const rates = [0, 8, 3, 1]
export const shareOf = (price: number, level = 1) => Math.round((price * rates[level]!) / 100)

const levelsOf = ({ stores }: State, store_id: number) =>
  Number(stores.find(({ id }) => id === store_id)?.settings.share_setting.level ?? 0)

const parentOf = ({ members }: State, { parent_id }: Member) =>
  parent_id ? members.find(({ id }) => id === Number(parent_id)) : undefined

const isDistributor = (member?: Member) => Number(member?.is_distributor) === 1

function distributorsFor(state: State, order: Order): Earner[] {
  const buyer = state.members.find(({ id }) => id === order.member_id)
  const levels = levelsOf(state, order.store_id)
  if (levels === 4) return buyer && isDistributor(buyer) ? [{ member_id: buyer.id, level: 1 }] : []
  const found: Earner[] = []
  let above = buyer && parentOf(state, buyer)
  for (let level = 1; above && level <= levels; level++) {
    if (isDistributor(above)) found.push({ member_id: above.id, level })
    above = parentOf(state, above)
  }
  return found
}

/** Who earns with an order. That is settled when the buyer has the goods, whoever joins later. */
export const earnersOf = (state: State, order: Order) =>
  order.is_confirm ? (order.earners ?? []) : distributorsFor(state, order)

const earnsShare = (order: Order, line: OrderedGoods) =>
  !order.mch_id && !!line.goods_id && order.kind !== 'IN'

/** What an order brings somebody of a level; goods that were given back bring nothing. */
export const commissionOf = (state: State, order: Order, level: number) =>
  order.lines
    .filter((line) => earnsShare(order, line))
    .filter((line) => !isReturned(state, line))
    .reduce((sum, line) => sum + shareOf(line.price, level), 0)

/** The buyer has the goods: distributors, the shop where they were collected and the merchant get their part. */
export function earnFrom(state: State, order: Order, time = state.now()) {
  order.earners = distributorsFor(state, order)
  const earn = (purse: Purse, owner: number, amount: number, text: string) =>
    move(state, { purse, owner, amount, kind: 'order', text, time })
  for (const { member_id, level } of order.earners)
    earn('commission', member_id, commissionOf(state, order, level), '分销佣金')
  if (order.mch_id) earn('mch', order.mch_id, merchantsPart(state, order), '订单收入')
  else if (order.delivery === 'shop' && order.shop_id)
    earn('shop', order.shop_id, Math.round(order.pay_price / 50), '自提服务费')
}

/** Goods came back: what had been earned with them goes, as far as it is still there. */
export function loseFrom(state: State, { order, line, price }: Refund) {
  if (!order.is_confirm) return
  const lose = (purse: Purse, owner: number, amount: number) =>
    move(state, {
      purse,
      owner,
      amount: -Math.min(amount, balanceOf(state, purse, owner)),
      kind: 'refund',
      text: '订单退款',
    })
  if (order.mch_id) lose('mch', order.mch_id, afterFee(state, order.mch_id, price))
  else if (earnsShare(order, line))
    for (const { member_id, level } of order.earners ?? [])
      lose('commission', member_id, shareOf(line.price, level))
}
