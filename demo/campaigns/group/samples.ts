/*
 * Fills the demo state with group buying: a member with an address, the article of rules, orders
 * in each status, groups to join, and reviews that name a variant. The member has to join before
 * any orders are made, because groupOrder looks the buyer up among the members to fill the
 * leader's seat. Orders are set straight to the stage they should show, without going through
 * payment or takeSeat. Group times count from the state's clock, so they are relative to when the
 * samples are made.
 */
import type { State } from '../../mall/state'
import type { Order } from '../../mall/state/orders'
import { join } from '../../mall/state/people'
import { askRefund, type Refund } from '../../mall/state/refunds'
import { collected, open, received, sampleOrder, sent } from '../../mall/state/samples/orders'
import { openGroup, stranger, type Group } from './state/groups'
import { goodsOf, RULES, sizeOf, type Offer } from './state/offers'

const BUYER = 40
const HOUR = 3_600_000

interface More extends Partial<Order> {
  days?: number
  buyer?: number
  /** Bought without a group. */
  alone?: boolean
  /** How many seats are free, and for how long. */
  missing?: number
  hours?: number
}
type Status = 1 | 2 | 3 | 4

/** A group-buy order, with the group that it leads. */
function groupOrder(state: State, id: number, goods: string, status: Status, more: More = {}) {
  // Unless told otherwise, a complete group has no free seat and any other has one.
  const { buyer = BUYER, alone, missing = status === 3 ? 0 : 1, hours = 5.4, ...rest } = more
  const ends_at = state.now() + hours * HOUR
  const group = { status, ends_at, oid: alone ? undefined : id }
  const order = sampleOrder(state, { id, buyer, goods: [goods], kind: 'PINTUAN', group, ...rest })
  // As in takeSeat, a group exists only once its leader has paid, and never for what was bought
  // alone.
  if (status === 1 || alone) return order
  // This is the very object that stands in the state's list, so the changes below reach the listed
  // group.
  const led = openGroup(state, order)
  const { nickname, avatar_url } = state.members.find((member) => member.id === buyer)!
  // The leader has one seat: a group of 5 with 3 missing gets 5 - 3 - 1 = 1 stranger. A negative
  // length gives an empty array, so the leader then sits alone.
  const others = Array.from({ length: led.group_num - missing - 1 }, (_, at) => stranger(id + at))
  Object.assign(led, {
    ends_at,
    fail: ({ 2: 0, 3: 2, 4: 1 } as const)[status],
    seats: [{ member_id: buyer, order_id: id, nickname, avatar_url }, ...others],
  } satisfies Partial<Group>)
  return order
}

/** What was bought in a group costs what it does there. */
function atGroupPrice(state: State, order: Order) {
  const [line] = order.lines
  const offer = state.group.offers.find(({ goods_id }) => goods_id === line!.goods_id)!
  // Rounded to keep whole cents: 5000 at a share of 0.8 becomes 4000. The delivery fee is added
  // afterwards and isn't reduced.
  const price = Math.round(order.goods_price * sizeOf(offer, order.group!.size).share)
  Object.assign(line!, { price, original_price: price })
  Object.assign(order, { goods_price: price, pay_price: price + order.express_price })
  return order
}

/** Orders in every tab. */
function orders(state: State) {
  const add = (id: number, goods: string, status: Status, more?: More) =>
    atGroupPrice(state, groupOrder(state, id, goods, status, more))
  add(4001, '高山香蕉', 1, { ...open, hours: 0.4, days: 0.005 })
  add(4002, '每日坚果', 2, { days: 0.6 })
  // 0.05 hours are three minutes. Nobody joins a sample group by themselves, as only takeSeat
  // starts that, so endOverdue can soon be seen failing this one.
  add(4003, '手冲咖啡豆', 2, { missing: 3, hours: 0.05, days: 1 })
  add(4004, '沐浴露', 3, { days: 0.8 })
  add(4005, '椰青', 3, { alone: true, ...sent(state, 0.4) })
  add(4006, '每日坚果', 3, { ...collected, days: 0.9 })
  add(4007, '红富士', 3, received(state, 0.5))
  add(4008, '黑巧克力', 3, { ...received(state, 2), is_comment: 1 })
  // Ended 30 hours ago and already marked as failed, so endOverdue passes it over; that is why
  // `is_cancel` is set by hand.
  add(4009, '连衣裙', 4, { is_cancel: 1, missing: 2, hours: -30, days: 2.4 })

  const requests: [type: number, goods: string, desc: string, more: Partial<Refund>][] = [
    [1, '大芒果', '有两个压坏了', {}],
    [1, '每日坚果', '拍重复了', { is_agree: 1 }],
    [2, '椰青', '想换成六个装', { is_agree: 1, status: 2 }],
  ]
  requests.forEach(([type, goods, desc, more], at) => {
    const order = add(4011 + at, goods, 3, received(state, 1 + at))
    // `more` moves the request on to a later stage, and the ids become fixed: orders 4011 to 4013
    // get refunds 4021 to 4023.
    Object.assign(askRefund(state, order, order.lines[0]!, { type, desc, pics: [] }), more, { id: 4021 + at })
  })
}

/** Orders of another member, whose details are to be seen. */
function earlierOrders(state: State) {
  const add = (id: number, goods: string, status: Status, more?: More) =>
    groupOrder(state, id, goods, status, { buyer: 6, ...more })
  add(201, '大芒果', 2, { colonel: 300 })
  add(202, '黑巧克力', 3)
  add(203, '阳光玫瑰×2', 3, sent(state, 1))
  add(204, '每日坚果', 3, collected)
  add(205, '椰青×6', 3, { apply_delete: 1 })
  add(206, '连衣裙', 3, received(state, 1))
}

/** Groups that wait for one more, for several, and not for long any more. */
function openGroups(state: State) {
  // Strangers hold all the seats and their `order_id` is 0, so no order has to exist for the
  // group, and none is refunded when it ends.
  const wait = (offer: Offer, size: number, missing: number, hours: number) => {
    const { group_num } = sizeOf(offer, size)
    const oid = state.newId()
    state.group.list.push({
      oid,
      goods_id: offer.goods_id,
      size,
      group_num,
      ends_at: state.now() + hours * HOUR,
      fail: 0,
      seats: Array.from({ length: group_num - missing }, (_, at) => stranger(oid + at)),
    })
  }
  for (const offer of state.group.offers) {
    const [own, other] = offer.sizes
    // One goods has none.
    if (goodsOf(state, offer).id === 2) continue
    // Spreads the ends between 2 and 21.8 hours: goods 7 gives 2, goods 3 gives 2 + 3 × 3.3 =
    // 11.9.
    wait(offer, 0, 1, 2 + (offer.goods_id % 7) * 3.3)
    // In a group of two, two missing would leave no seat taken, not even the leader's.
    if (own.group_num > 2) wait(offer, 0, 2, 27.4)
    if (other) wait(offer, other.id, 2, 0.07)
  }
}

/** Reviews name what was bought. */
function reviews({ comments, goods }: State) {
  const [group] = goods.find(({ id }) => id === 1)!.groups
  comments
    .filter(({ goods_id }) => goods_id === 1)
    .forEach((comment, at) => {
      // Goes round the values: with three of them, the fourth review gets the first again.
      const { name } = group!.values[at % group!.values.length]!
      comment.attr = { attr_group_name: group!.name, attr_name: name }
    })
}

/** Who and what there is to see of group buying. */
export function addGroupSamples(state: State) {
  const { nickname: name, mobile } = join(state, BUYER, '罗一鸣', 'penguin', { money: 800, integral: 900 })
  const detail = '龙祥街66号 栖湖里8栋1503'
  state.addresses.push({ ...state.addresses[0]!, id: 400, member_id: BUYER, name, mobile, detail })
  state.articles.push({
    id: RULES,
    title: '拼团规则',
    content:
      '<h3>1. 开团</h3><p>选好商品和人数，付款后就开了一个团，二十四小时内有效。</p><h3>2. 参团</h3><p>从商品页或好友的分享进入，付款后占一个位置；每人每团只占一个。</p><h3>3. 成团</h3><p>人满即成团并安排发货。没有满员的团到时结束，款项原路退回。</p><h3>4. 拼中</h3><p>部分商品成团后只有几位拼中，其余的人全额退款并获得补贴。</p>',
  })
  orders(state)
  earlierOrders(state)
  openGroups(state)
  reviews(state)
}
