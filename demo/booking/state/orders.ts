import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { attrIds } from '../../mall/state/cart'
import { combinationOf } from '../../mall/state/goods'
import { later, merchantDoes } from '../../mall/state/later'
import { receiveOrder } from '../../mall/state/orderLife'
import { cancelOrder, isOpen, type Order } from '../../mall/state/orders'
import type { Member } from '../../mall/state/people'
import { levelDiscount } from '../../mall/state/prices'

const DECIDES_AFTER = 8
const COMES_AFTER = 30

export function offerOf(state: State, gid: unknown) {
  const offer = state.booking.offers.find(({ id }) => id === Number(gid))
  if (!offer) throw new Refusal('该项目已下架')
  return offer
}

/** What somebody wants to book, looked up in the mall's own data. What has no specifications is asked for without any. */
export function wantedIn(state: State, gid: unknown, attr: unknown) {
  const goods = offerOf(state, gid)
  const combination = combinationOf(goods, goods.groups[0]!.id === 1 ? [1] : attrIds(attr))
  if (!combination) throw new Refusal('请选择规格')
  return { goods, combination, num: 1 }
}
type Wanted = ReturnType<typeof wantedIn>

/** In cents; members pay less for what the mall itself offers. */
export const priceFor = ({ goods, combination }: Wanted, member?: Member) =>
  goods.mch_id ? combination.price : Math.round((combination.price * levelDiscount(member)) / 10)

export function checkPlace({ combination }: Wanted) {
  if (!combination.num) throw new Refusal('已约满，请换一个时间')
}

/** Paid, and neither used nor given back. */
export const isUsable = (order: Order) =>
  !!order.is_pay && !order.is_confirm && !order.is_cancel && !order.apply_delete

/** Somebody came and showed the code. */
export function writeOff(state: State, order: Order) {
  if (order.is_confirm) throw new Refusal('该预约已核销，请勿重复操作')
  if (order.is_cancel) throw new Refusal('该预约已取消')
  if (order.apply_delete) throw new Refusal('该预约正在申请退款')
  if (isOpen(order)) throw new Refusal('该预约还没有付款')
  receiveOrder(state, order)
}

/** Whoever has the code on the phone is about to use it. */
export const showCode = (state: State, order: Order) =>
  later(state, COMES_AFTER, () => isUsable(order) && receiveOrder(state, order))

export function askBack(state: State, order: Order) {
  order.apply_delete = 1
  order.asked_at = state.now()
  state.booking.refused.delete(order.id)
  const offer = state.booking.offers.find(({ id }) => id === order.lines[0]!.goods_id)
  merchantDoes(state, order.mch_id, DECIDES_AFTER, () => decide(state, order, !!offer?.refundable))
}
/** Gives money and place back, or lets the booking be used after all. */
export function decide(state: State, order: Order, agreed: boolean) {
  if (!order.apply_delete || order.is_cancel) return
  if (agreed) return cancelOrder(state, order)
  order.apply_delete = 0
  state.booking.refused.add(order.id)
}
