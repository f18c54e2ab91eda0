import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { place } from '../../mall/state/blocks'
import { pickupPoints } from '../../mall/state/delivery'
import { worksByHand } from '../../mall/state/later'
import { distance, near } from '../../mall/state/merchants'
import { sendOrder } from '../../mall/state/orderLife'
import { isOpen, type Order } from '../../mall/state/orders'
import type { Member } from '../../mall/state/people'

/** Same-city orders that the mall's own couriers bring. */
const isDelivery = (order: Order) => order.delivery === 'waimai' && !order.kind && !order.is_cancel

/** Brought by one of the mall's couriers, if somebody is there to do it; otherwise a rider of the city's is called. */
export const waitsForCourier = ({ work }: State, order: Order) =>
  isDelivery(order) && !order.is_send && (!!order.courier?.member_id || work.onDuty.size > 0)

/** Where the buyer lives: as the address book has it, or somewhere in town. */
export function buyerPlace({ addresses }: State, order: Order) {
  const known = addresses.find(
    (each) => each.member_id === order.member_id && each.longitude && place(each) === order.address,
  )
  return known
    ? { longitude: Number(known.longitude), latitude: Number(known.latitude) }
    : near(((order.member_id * 7) % 40) / 10 - 2, ((order.member_id * 13) % 36) / 10 - 1.8)
}

/** The shop that packs an order for its buyer: the nearest that is on the map. */
export function packingShop(state: State, order: Order) {
  const shops = pickupPoints(state, order.mch_id, buyerPlace(state, order))
  return shops.find(({ longitude }) => longitude) ?? shops[0]!
}

export const WAITING = 9
/** 9 waits for a courier, 1 to be fetched, 2 on its way, 3 delivered; none for what concerns no courier of ours. */
export function deliveryStage(order: Order) {
  if (!isDelivery(order) || isOpen(order)) return undefined
  if (!order.courier) return order.is_send ? undefined : WAITING
  if (!order.courier.member_id) return undefined
  return order.is_confirm ? 3 : order.is_send ? 2 : 1
}

/** Whoever works by hand says who brings an order; a courier who just waits for one doesn't get it. */
const isForAnybody = (state: State, order: Order) =>
  deliveryStage(order) === WAITING && !worksByHand(state, order.mch_id)

/** What a courier sees: all that waits, and what they have taken on themselves. */
export const deliveriesOf = (state: State, courier: Member, stage: number) =>
  state.orders.filter((order) =>
    stage === WAITING
      ? isForAnybody(state, order)
      : deliveryStage(order) === stage && order.courier?.member_id === courier.id,
  )

/** A courier earns most of the fee. */
export const incomeOf = ({ express_price }: Order) => Math.max(300, Math.round(express_price * 0.8))

export function grabOrder(state: State, courier: Member, order: Order) {
  if (!state.work.onDuty.has(courier.id)) throw new Refusal('请先上线再接单')
  if (!isForAnybody(state, order)) throw new Refusal('手慢了，订单已被抢走')
  if (order.apply_delete) throw new Refusal('买家正在申请取消，暂时不能接单')
  const shop = packingShop(state, order)
  const way = { longitude: Number(shop.longitude), latitude: Number(shop.latitude) }
  order.courier = {
    service: 1,
    rider: courier.nickname,
    mobile: courier.mobile,
    distance: Math.round(distance(way, buyerPlace(state, order)) * 1000),
    member_id: courier.id,
    grabbed_at: state.now(),
  }
}

/** The goods leave the shop with the courier. */
export function takeGoods(state: State, order: Order) {
  if (deliveryStage(order) !== 1) throw new Refusal('该订单已取货')
  if (order.apply_delete) throw new Refusal('买家正在申请取消，请稍后再取货')
  sendOrder(state, order)
}
