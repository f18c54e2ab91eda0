/*
 * Answers the requests of shop clerks, who list the orders of their shop and hand out what is
 * collected there, and shows points orders to their buyer or clerk. Orders are judged by their
 * clerk stage, and one needs stage 3 before it can go over the counter. Both handing-out requests
 * end in handOut, which checks the orders first and then changes them in the mall's shared state.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { CounterOrder } from '../../../src/shell/api/integral/counter'
import type { ClerkOrderRow } from '../../../src/shell/api/order/clerk'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { shopOf } from '../../mall/handlers/orderDetails'
import { told } from '../../mall/handlers/orders'
import { lineOf, mchOf, stageOf } from '../../mall/handlers/orderViews'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { receiveOrder } from '../../mall/state/orderLife'
import { isMeantBy, type Order } from '../../mall/state/orders'
import { packingShop } from '../state/deliveries'

/**
 * The shop number doubles as the sign of a clerk: a missing value becomes NaN and 0 stays 0, and
 * both are refused.
 */
function shopOfClerk({ member }: Call) {
  const shop_id = Number(member.clerk_shop_id)
  if (!shop_id) throw new Refusal('您还不是门店核销员')
  return shop_id
}

/** What is handed out in a shop, and what is packed there for couriers. */
const isOfShop = (state: State, order: Order, shop_id: number) =>
  order.delivery === 'shop'
    ? order.shop_id === shop_id
    : order.delivery === 'waimai' && packingShop(state, order).id === shop_id

/** 1 to be sent, 2 on its way, 3 to be collected, 4 done; none for what isn't paid or was cancelled. */
function clerkStage(order: Order) {
  const stage = stageOf(order)
  // A group order counts only once its group has status 3; until then it has no stage and can't be
  // handed out.
  if (!stage || (order.group && order.group.status !== 3)) return undefined
  if (order.kind === 'CF' && !order.is_send) return undefined
  if (stage === 3) return 4
  // What is collected skips 1 and 2: a shop order at stage 1 becomes 3 here, while a courier order
  // at 1 stays 1.
  return order.delivery === 'shop' ? 3 : stage
}

/** By its number, as codes and people name it, or by its id. */
const isNamed = ({ id, order_no }: Order, wanted: string) => order_no === wanted || id === Number(wanted)

/**
 * Payments 0 and 4 both show as type 1; what isn't in the table, such as 3, falls back to type 3
 * in rowOf.
 */
const payTypes: Record<number, number> = { 0: 1, 2: 2, 4: 1 }
const rowOf = (state: State, order: Order): ClerkOrderRow => ({
  order_id: order.id,
  order_no: order.order_no,
  mch: mchOf(state, order),
  pay_type: payTypes[order.payment] ?? 3,
  goods_list: order.lines.map(lineOf),
  addtime: timeText(order.added_at),
  pay_price: yuan(order.pay_price),
  is_delivery: Number(order.delivery !== 'shop'),
  name: order.name,
  mobile: order.mobile,
  content: order.content,
})

/** The goods go over the counter, once. */
function handOut({ mall: { state }, member }: Call, orders: Order[]) {
  // Checks the whole batch before anything changes, so that one refused order among three leaves
  // the other two untouched.
  for (const order of orders) {
    if (order.is_cancel) throw new Refusal(`订单${order.order_no}已取消`)
    if (order.is_confirm) throw new Refusal(`订单${order.order_no}已核销，请勿重复操作`)
    if (order.apply_delete) throw new Refusal(`订单${order.order_no}正在申请取消`)
    // Stops what a courier brings too, since only shop orders reach stage 3.
    if (clerkStage(order) !== 3) throw new Refusal(`订单${order.order_no}还不能核销`)
  }
  for (const order of orders) {
    receiveOrder(state, order)
    order.clerk_id = member.id
  }
  return told('核销成功')
}

/** A points order, as its buyer and the clerk of its shop may see it. */
function counterOrder({ mall, member }: Call, wanted: string) {
  // Looks among points orders only; the number of an ordinary order gets the same refusal as an
  // unknown one.
  const order = mall.state.orders.find((each) => each.kind === 'IN' && isNamed(each, wanted))
  const atCounter = order?.delivery === 'shop' && order.shop_id === Number(member.clerk_shop_id)
  if (!order || (order.member_id !== member.id && !atCounter)) throw new Refusal('订单不存在')
  // Buyers pass as well as clerks, so atCounter goes along for the caller that must tell them
  // apart.
  return { order, atCounter }
}

const counterDetail = (state: State, order: Order): CounterOrder => {
  // The first line stands for the whole order, which therefore needs at least one.
  const [line] = order.lines
  // The price of the goods is what was paid less the fee: 1590 with a fee of 600 gives 990.
  return {
    order_id: order.id,
    order_no: order.order_no,
    addtime: timeText(order.added_at),
    offline: order.delivery === 'shop' ? 2 : 0,
    is_offline: Number(order.delivery === 'shop'),
    is_confirm: order.is_confirm,
    name: order.name,
    mobile: order.mobile,
    address: order.address,
    shop: shopOf(state, order),
    integral: order.points,
    total_price: yuan(order.pay_price - order.express_price),
    express_price: yuan(order.express_price),
    detail: { num: line!.num },
    goods: { pic: line!.pic, goods_name: line!.name, attr: line!.attr_list },
  }
}

export const clerks: Handlers<typeof ApiTable> = {
  order: {
    clerk_list({ status, key = '', order_no, page }, call) {
      const { state } = call.mall
      const shop_id = shopOfClerk(call)
      // Whatever has a stage in this shop, newest first. The filter makes a new array, so sorting
      // it leaves state.orders as it was.
      const all = state.orders
        .filter((order) => order.kind !== 'IN' && clerkStage(order) && isOfShop(state, order, shop_id))
        .sort((a, b) => b.added_at - a.added_at || b.id - a.id)
      const isMeant = isMeantBy(key)
      // A status that is empty or 0 lets all stages through.
      const shown = all
        .filter((order) => !Number(status) || clerkStage(order) === Number(status))
        .filter((order) => isMeant(order) && (!order_no || isNamed(order, order_no)))
      // now_order is drawn from all, not from shown, so the queue at the counter stays whole
      // whatever is searched or paged.
      return {
        ...pageOf(shown, page, (order) => rowOf(state, order)),
        now_order: all
          .filter((order) => clerkStage(order) === 3)
          .map(({ name, mobile, lines }) => ({
            order_text: `${name} 尾号${mobile.slice(-4)}`,
            goods_list: lines.map((line) => ({ name: line.name, num: line.num })),
          })),
      }
    },
    clerk(sent, call) {
      const { state } = call.mall
      const shop_id = shopOfClerk(call)
      // The ids arrive as separate fields: order_id_arr[0]=2101 and order_id_arr[1]=2102 give
      // [2101, 2102], and other keys drop out.
      const ids = Object.entries(sent).flatMap(([key, id]) =>
        /^order_id_arr\[\d+\]$/.test(key) ? Number(id) : [],
      )
      if (!ids.length) throw new Refusal('请先选择要核销的订单')
      const orders = state.orders.filter(({ id }) => ids.includes(id))
      // Fewer orders than ids means that one is unknown or was sent twice; either refuses the
      // whole batch.
      if (orders.length < ids.length || !orders.every((order) => isOfShop(state, order, shop_id)))
        throw new Refusal('只能核销本门店的订单')
      return handOut(call, orders)
    },
  },

  integral: {
    order: {
      detail: ({ id }, call) => counterDetail(call.mall.state, counterOrder(call, id).order),
      clerk({ order_id }, call) {
        const { order, atCounter } = counterOrder(call, order_id)
        // The buyer may see the order, but only a clerk of its shop may hand it out.
        if (!atCounter) throw new Refusal('只能核销本门店的订单')
        return handOut(call, [order])
      },
    },
  },
}
