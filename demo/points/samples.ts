/*
 * Fills a mall's state with one member's past: sign-ins, points earned and spent, orders in
 * different stages, and coupons. addPointsSamples joins the member, then runs the four fillers on
 * the same state. They look up goods, offers and coupons by id, so those must be in the state
 * already. Points movements all go through moved, which records them under a time of their own.
 */
import type { State } from '../mall/state'
import { ownCoupon, type OwnedCoupon } from '../mall/state/coupons'
import { combinationOf } from '../mall/state/goods'
import { record } from '../mall/state/ledger'
import { join } from '../mall/state/people'
import { regionFields, regions } from '../mall/state/regions'
import { collected, open, received, sampleOrder, sent } from '../mall/state/samples/orders'
import { priceOf } from './state/offers'
import { dayOf, signInRules } from './state/signIn'

const DAY = 86_400_000
const MEMBER = 50

/**
 * The amount is signed: above zero for points gained, below zero for points given up. The calls
 * below don't follow the order of time.
 */
const moved = (state: State, time: number, amount: number, text: string, kind = 'order') =>
  record(state, { purse: 'integral', owner: MEMBER, amount, kind, text, time })

/** Signed for the last six days, and on some of the month before. */
function signed(state: State) {
  // Days back from now. Today is left out and can still be signed: runOf counts the six days
  // before it, and signing today makes the run 7, which is signInRules.days.
  const days = [1, 2, 3, 4, 5, 6, 9, 10, 14, 27, 28, 29, 33, 34, 38, 39, 40, 44]
  for (const away of days) {
    const time = state.now() - away * DAY
    state.points.signed.push({ member_id: MEMBER, day: dayOf(time) })
    moved(state, time, signInRules.points, '每日签到', 'sign-in')
  }
}

function earnedAndSpent(state: State) {
  // The amounts vary without chance, so they are the same on each start: at = 3 earns 480 + 1110 %
  // 900 = 690 points 21 days ago and spends 100 + 159 = 259 points 26 days ago.
  for (let at = 0; at < 8; at++) {
    moved(state, state.now() - (3 + at * 6) * DAY, 480 + ((at * 370) % 900), '订单完成赠送')
    moved(
      state,
      state.now() - (5 + at * 7) * DAY,
      -(100 + ((at * 53) % 200)),
      at % 3 ? '购物抵扣' : '参与积分抽奖',
    )
  }
}

function orders(state: State) {
  const add = (id: number, goods_id: number, more: Partial<Parameters<typeof sampleOrder>[1]>) => {
    // Both lookups have to succeed, so an order's goods_id must be among the offers as well as the
    // goods.
    const offer = state.points.offers.find((each) => each.goods_id === goods_id)!
    const goods = state.goods.find((each) => each.id === goods_id)!
    const order = sampleOrder(state, {
      id,
      buyer: MEMBER,
      goods: [goods.name],
      kind: 'IN',
      mch_id: 0,
      address: '河南省洛阳市洛龙区关林街77号 牡丹里6栋302',
      ...more,
    })
    // The offer's price overwrites the sample order's amounts. Goods 42 costs points but no money,
    // so its pay_price is the express_price alone.
    const { integral, price } = priceOf(offer, goods, combinationOf(goods, order.lines[0]!.attr_ids)!)
    Object.assign(order, { points: integral, goods_price: price, pay_price: price + order.express_price })
    Object.assign(order.lines[0]!, { price, original_price: price, give: 0 })
    moved(state, order.added_at, -integral, `兑换${goods.name}`, 'exchange')
    // A cancelled order keeps its exchange entry and gets the same points back a day later, so the
    // two add up to nothing.
    if (order.is_cancel) moved(state, order.added_at + DAY, integral, '取消订单退回', 'refund')
  }
  add(5001, 28, { ...open, days: 0.05 })
  add(5002, 33, { days: 0.4 })
  add(5003, 39, { ...collected, days: 0.5, is_send: 1, sent_at: state.now() - 0.3 * DAY })
  add(5004, 21, { ...sent(state, 1.2), days: 2 })
  add(5005, 42, { ...received(state, 3), express_price: 800 })
  add(5006, 26, { ...received(state, 9), is_comment: 1 })
  add(5007, 41, { days: 1, apply_delete: 1 })
  add(5008, 33, { days: 12, is_cancel: 1 })
  add(5009, 21, { days: 16, is_cancel: 1 })
}

function coupons(state: State) {
  const add = (id: number, coupon_id: number, days: number, more: Partial<OwnedCoupon> = {}) => {
    const coupon = state.coupons.find((each) => each.id === coupon_id)!
    const time = state.now() - days * DAY
    // A coupon without a cost leaves paid empty, and then no points movement is recorded.
    const paid = coupon.cost && { ...coupon.cost, time }
    state.ownedCoupons.push({ ...ownCoupon(coupon, MEMBER, id, time), paid, ...more })
    if (paid) moved(state, time, -paid.integral, `兑换${coupon.name}`, 'exchange')
  }
  add(5101, 1, 2)
  add(5102, 3, 1)
  add(5103, 11, 1)
  add(5104, 2, 20, { used: true })
  add(5105, 6, 30)
  add(5106, 11, 12)
  add(5107, 12, 15, { used: true })
}

/** Somebody who signs in nearly every day, and exchanges what comes of it. */
export function addPointsSamples(state: State) {
  // Joining comes first, as the address below needs the mobile number it returns.
  const { mobile } = join(state, MEMBER, '苏晓棠', 'hamster', { money: 300, integral: 5200 })
  state.addresses.push({
    id: 5201,
    member_id: MEMBER,
    name: '苏晓棠',
    mobile,
    ...regionFields(regions.find(({ district }) => district.name === '洛龙区')!),
    detail: '关林街77号 牡丹里6栋302',
    longitude: null,
    latitude: null,
    is_default: 1,
  })
  signed(state)
  earnedAndSpent(state)
  orders(state)
  coupons(state)
}
