/*
 * Fills the state with couriers, a clerk, buyers and orders in the stages that their screens show.
 * People join first, then orders are made for them, with times counted back from state.now() so
 * that they look recent. state.goods must be filled before, since some orders pick their goods by
 * index, up to 31.
 */
import type { State } from '../mall/state'
import { record } from '../mall/state/ledger'
import type { Order } from '../mall/state/orders'
import { join } from '../mall/state/people'
import { collected, open, received, sampleOrder } from '../mall/state/samples/orders'
import { incomeOf } from './state/deliveries'

const COURIER = 20
const CLERK = 21
const MINUTE = 60_000
const DAY = 1440 * MINUTE

/** Who order here, and where they live. */
const buyers: [id: number, name: string, face: string, address: string][] = [
  [34, '乔一凡', 'penguin', '河南省洛阳市西工区凯旋西路12号牡丹苑6栋802'],
  [36, '沈嘉禾', 'otter', '河南省洛阳市洛龙区开元大道99号湖畔名邸2栋1501'],
  [37, '叶知秋', 'hedgehog', '河南省洛阳市涧西区西苑路31号梧桐里1栋403'],
  [38, '程野', 'wolf', '河南省洛阳市洛龙区长兴街8号站前公馆9栋2006'],
  [22, '温如言', 'hamster', '河南省洛阳市洛龙区学子街66号云起小区3栋1102'],
]
/**
 * Spreads the orders over the buyers by number: 2001 % 5 is 1, so that order belongs to the
 * second.
 */
const buyerOf = (order_id: number) => buyers[order_id % buyers.length]!

/** Same-city orders: to be grabbed, to be fetched, on their way, and more than a page of delivered ones. */
function deliveries(state: State, mobile: string) {
  // Turns minutes into the days that sampleOrder takes: 360 become 0.25. What is in "more" comes
  // last and may replace the fee of 600, as order 2002 does.
  const add = (id: number, goods: string[], minutesAgo: number, more: Partial<Order> = {}) => {
    const [buyer, , , address] = buyerOf(id)
    const days = minutesAgo / 1440
    return sampleOrder(state, {
      id,
      buyer,
      address,
      goods,
      days,
      delivery: 'waimai',
      express_price: 600,
      ...more,
    })
  }
  // member_id makes the order a task of this courier; without it deliveryStage would give none.
  const taken = (minutesAgo: number) => ({
    courier: {
      service: 1 as const,
      rider: '马行远',
      mobile,
      distance: 2300,
      member_id: COURIER,
      grabbed_at: state.now() - minutesAgo * MINUTE,
    },
  })
  add(2001, ['鲜香菇', '上海青×2', '胡萝卜'], 6, { content: '放门口就行，谢谢' })
  add(2002, ['草莓', '蓝莓'], 12, { express_price: 900 })
  // Waits like the two before, but can't be grabbed while its buyer asks to cancel.
  add(2003, ['可颂×2'], 9, { apply_delete: 1 })
  // Grabbed but not sent, so at stage 1; the next has is_send as well and stands at 2.
  add(2004, ['蜜瓜', '香蕉'], 22, taken(8))
  add(2005, ['冷萃咖啡'], 35, { ...taken(30), is_send: 1, sent_at: state.now() - 14 * MINUTE })
  for (let at = 0; at < 14; at++) {
    const ware = state.goods[2 + at]!.name
    // Runs from 180 to 9280 minutes back, about six and a half days. Each order is grabbed 5, sent
    // 18 and confirmed 41 minutes after it was made.
    const minutes = 180 + at * 700
    const order = add(2010 + at, [`${ware}×${1 + (at % 2)}`], minutes, {
      ...taken(minutes - 5),
      is_send: 1,
      sent_at: state.now() - (minutes - 18) * MINUTE,
      is_confirm: 1,
      confirmed_at: state.now() - (minutes - 41) * MINUTE,
    })
    // The courier's purse gets an entry for each delivery, dated when the goods arrived: a fee of
    // 600 brings 480.
    const movement = { purse: 'money', owner: COURIER, kind: 'delivery', text: '配送收入' } as const
    record(state, { ...movement, amount: incomeOf(order), time: order.confirmed_at })
  }
}

/** What waits at the counter of shop 1, and what was handed out there. */
function counter(state: State) {
  const add = (id: number, goods: string[], more: Partial<Order> & { days?: number } = {}) =>
    sampleOrder(state, { id, buyer: buyerOf(id)[0], goods, ...collected, ...more })
  add(2101, ['每日坚果', '黑巧克力×2'], { days: 0.1, content: '下班后来取，大概七点' })
  add(2102, ['平底锅'], { days: 0.2, payment: 3 })
  add(2103, ['口红'], { ...open, payment: 2, days: 0.4 })
  // Needs group status 3, or clerkStage would keep it off the clerk's list.
  add(2104, ['阳光玫瑰×2'], { days: 0.5, kind: 'PINTUAN', group: { status: 3, ends_at: state.now() - DAY } })
  add(2105, ['双肩包'], { days: 0.6, kind: 'MIAOSHA' })
  // One order every second day, from 1 to 23 days back. parcel is cleared after received is
  // spread, as these went over the counter.
  for (let at = 0; at < 12; at++)
    add(2110 + at, [state.goods[20 + at]!.name], {
      ...received(state, 1 + at * 2),
      parcel: undefined,
      clerk_id: CLERK,
    })

  // clerk_list skips the kind IN, so a clerk reaches these by number, through counterOrder.
  const points = { kind: 'IN', pay_price: 0 } as const
  add(2151, ['慢生活'], { ...points, days: 0.3, points: 900 })
  add(2152, ['方格笔记本×2'], { ...points, days: 0.8, points: 400, pay_price: 990 })
  add(2153, ['茶杯 1号'], { ...points, ...received(state, 2), parcel: undefined, points: 300 })
}

/** Who and what there is to see of couriers and clerks. */
export function addWorkSamples(state: State) {
  // Comes first because the delivery orders carry this courier's mobile number.
  const { mobile } = join(state, COURIER, '马行远', 'horse-face', { is_delivery: 1, money: 86.4 })
  join(state, CLERK, '孙明朗', 'sun-with-face', { clerk_shop_id: 1 })
  for (const [id, name, face] of buyers) join(state, id, name, face)
  join(state, 23, '高小满', 'tiger-face', { is_delivery: 1 })
  deliveries(state, mobile)
  counter(state)
}
