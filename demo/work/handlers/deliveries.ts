/*
 * Serves the mall's own couriers, from going on duty to handing a same-city order to its buyer. An
 * order moves from waiting to grabbed, fetched and delivered, and its stage or its courier is
 * checked before a step changes the state. Who is on duty and where couriers were last is kept in
 * state.work, while the progress of a delivery stands on the order itself. The last step is
 * shared: one request confirms the delivery for the courier or for the buyer.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { GeoPoint } from '../../../src/shell/api/records/common'
import type { DeliveryOrderInfo, DeliveryTask } from '../../../src/shell/api/user/courier'
import { yuan } from '../../../src/shell/texts/money'
import { isOn } from '../../../src/shell/utils'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { confirm, ownOrder, told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import { drawnAddress, qrCode } from '../../mall/qrcode'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { distance, here } from '../../mall/state/merchants'
import { receiveOrder } from '../../mall/state/orderLife'
import type { Order } from '../../mall/state/orders'
import {
  buyerPlace,
  deliveriesOf,
  deliveryStage,
  grabOrder,
  incomeOf,
  packingShop,
  takeGoods,
  WAITING,
} from '../state/deliveries'

function courierOf({ member }: Call) {
  if (!isOn(member.is_delivery)) throw new Refusal('您还不是配送员')
  return member
}

/** An order that the courier brings. */
function taskOf(call: Call, id: unknown) {
  const courier = courierOf(call)
  const order = call.mall.state.orders.find((each) => each.id === Number(id))
  // An order without a courier, or with a rider who has no member_id, fails the comparison too and
  // is refused like a colleague's.
  if (!order || order.courier?.member_id !== courier.id) throw new Refusal('这不是您的配送订单')
  if (order.is_cancel) throw new Refusal('订单已取消')
  return order
}

/**
 * An hour in milliseconds, counted from payment, or from when the order was added if no payment
 * time is set.
 */
const PROMISED = 3_600_000
const promisedAt = ({ paid_at, added_at }: Order) => (paid_at || added_at) + PROMISED

/** The time alone for what is today. */
function clock({ now }: State, time?: number) {
  // Steps that haven't happened yet have no time, and show none.
  if (!time) return ''
  const [today, text] = [timeText(now()), timeText(time)]
  // Cuts the text off after the minutes: a time of today keeps only something like 14:20, one of
  // another day also the month and day before it.
  return text.slice(today.slice(0, 10) === text.slice(0, 10) ? 11 : 5, 16)
}

/**
 * One decimal, as text: 2.34 becomes "2.3".
 */
const kilometres = (from: GeoPoint, to: GeoPoint) => distance(from, to).toFixed(1)
/**
 * Coordinates may come as text, from a request for example, so both are made numbers before
 * distances are reckoned.
 */
const pointOf = ({ longitude, latitude }: { longitude: unknown; latitude: unknown }) => ({
  longitude: Number(longitude),
  latitude: Number(latitude),
})

/** Where the courier is; remembered for requests that don't say it. */
function placeOf({ mall, member }: Call, longitude: string, latitude: string) {
  const { places } = mall.state.work
  // Needs both values; with one missing, the last place stands, and a courier without any is taken
  // to be at "here".
  if (longitude && latitude) places.set(member.id, pointOf({ longitude, latitude }))
  return places.get(member.id) ?? here
}

function rowOf(state: State, order: Order, from: GeoPoint): DeliveryTask {
  const shop = packingShop(state, order)
  // Counts pieces, not lines: one, two and one of three goods make 4.
  const pieces = order.lines.reduce((sum, { num }) => sum + num, 0)
  // Who hasn't grabbed the order doesn't get the buyer's number yet. Afterwards mobile_simple
  // shows its first three and last four digits around four stars.
  const mobile = deliveryStage(order) === WAITING ? '' : order.mobile
  return {
    id: order.id,
    order_type: 1,
    order_no: order.order_no,
    is_grab: Number(!order.apply_delete),
    delivery_time: clock(state, promisedAt(order)),
    finish_time: clock(state, order.confirmed_at),
    express_price: yuan(order.express_price),
    shop_distance: kilometres(from, pointOf(shop)),
    buyer_distance: kilometres(pointOf(shop), buyerPlace(state, order)),
    shop_name: shop.name,
    shop_address: shop.address,
    shop_tel: shop.mobile,
    goods_text: `${order.lines[0]!.name} 等${pieces}件`,
    name: order.name,
    address: order.address,
    mobile,
    mobile_simple: mobile.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2'),
  }
}

function detailOf(state: State, order: Order, from: GeoPoint): DeliveryOrderInfo {
  const shop = packingShop(state, order)
  const buyer = buyerPlace(state, order)
  // Serves as both the shop time and the take time below, as only the moment of leaving the shop
  // is recorded.
  const taken = clock(state, order.sent_at)
  // binding_time is what is left of the promised hour: 20 minutes after payment it is 40, and once
  // late it stays at 0. buyer_distance starts from the courier here, but from the shop in a row of
  // the list.
  return {
    delivery_status: deliveryStage(order)!,
    binding_time: Math.max(0, Math.round((promisedAt(order) - state.now()) / 60_000)),
    shop,
    name: order.name,
    address: order.address,
    mobile: order.mobile,
    ...buyer,
    shop_distance: kilometres(from, pointOf(shop)),
    buyer_distance: kilometres(from, buyer),
    goods_list: order.lines.map(({ id, name, num, price }) => ({ id, name, num, total_price: yuan(price) })),
    pay_price: yuan(order.pay_price),
    express_price: yuan(order.express_price),
    income: yuan(incomeOf(order)),
    is_settled: order.is_confirm,
    order_no: order.order_no,
    addtime: timeText(order.added_at),
    delivery_time: clock(state, promisedAt(order)),
    delivery_get_time: clock(state, order.courier?.grabbed_at),
    delivery_shop_time: taken,
    delivery_take_time: taken,
    delivery_finish_time: clock(state, order.confirmed_at),
  }
}

/** Who bring most recent work first, but take what was promised earliest. */
const inOrder = (orders: Order[], stage: number) =>
  orders.sort((a, b) =>
    stage === 3 ? b.confirmed_at! - a.confirmed_at! : promisedAt(a) - promisedAt(b) || a.id - b.id,
  )

export const deliveries: Handlers<typeof ApiTable> = {
  user: {
    get_delivery_list({ order_status, page, nowlatitude, nowlongitude }, call) {
      const { state } = call.mall
      const courier = courierOf(call)
      const from = placeOf(call, nowlongitude, nowlatitude)
      // Filters the orders anew at each call, so inOrder can sort the result in place without
      // disturbing state.orders.
      const all = (stage: number) => deliveriesOf(state, courier, stage)
      const stage = Number(order_status)
      // The counts cover whole stages, not just the page shown. delivery_office is turned round: 0
      // means on duty, 1 off.
      return {
        ...pageOf(inOrder(all(stage), stage), page, (order) => rowOf(state, order, from)),
        user: { delivery_office: Number(!state.work.onDuty.has(courier.id)) },
        count: {
          qiangdan: all(WAITING).length,
          daiquhuo: all(1).length,
          peisongzhong: all(2).length,
        },
      }
    },
    delivery_user_status({ delivery_office }, call) {
      const { onDuty } = call.mall.state.work
      const { id } = courierOf(call)
      // 0 goes on duty, as in the list's answer. onDuty is a set, so asking twice changes nothing.
      if (Number(delivery_office) === 0) onDuty.add(id)
      else onDuty.delete(id)
      return told(Number(delivery_office) === 0 ? '已上线，开始接单吧' : '已下线')
    },
    delivery_grab({ order_id }, call) {
      const { state } = call.mall
      const courier = courierOf(call)
      // Looked up among all orders rather than with taskOf, which would refuse an order that
      // nobody has taken; grabOrder then checks duty, stage and a wish to cancel.
      const order = state.orders.find(({ id }) => id === Number(order_id))
      if (!order) throw new Refusal('订单参数异常')
      grabOrder(state, courier, order)
      return null
    },
    delivery_take({ oid }, call) {
      // takeGoods wants stage 1, so a second tap is refused instead of sending the order again.
      takeGoods(call.mall.state, taskOf(call, oid))
      return null
    },
    delivery_detail: ({ order_id, longitude, latitude }, call) =>
      detailOf(call.mall.state, taskOf(call, order_id), placeOf(call, longitude, latitude)),
    get_delivery_qrcode({ order_id }, call) {
      const order = taskOf(call, order_id)
      // Only goods on their way get a code. It opens the order's page with confirm=1, under the
      // origin of this call.
      if (deliveryStage(order) !== 2) throw new Refusal('该订单不在配送中')
      const address = `${call.origin}/#/order/detail?id=${order.id}&confirm=1`
      return { url: drawnAddress(qrCode(address)) }
    },

    deliver_order_confirm({ order_id, type }, call) {
      // With type on, the courier reports the delivery; otherwise the buyer confirms it.
      if (isOn(type)) {
        const order = taskOf(call, order_id)
        // A second report finds stage 3 and is refused, so the order isn't received twice.
        if (deliveryStage(order) !== 2) throw new Refusal('该订单不在配送中')
        receiveOrder(call.mall.state, order)
        return told('确认送达成功')
      }
      // Here any courier will do, also one without a member_id, but an order sent some other way
      // is refused.
      if (!ownOrder(call, order_id).courier) throw new Refusal('该订单不是骑手配送')
      // Keeps only the extra part of confirm's reply, and answers with the list to go to next.
      const { more } = confirm(call, order_id)
      return new Reply({ url: '/order/list?status=3' }, more)
    },
  },
}
