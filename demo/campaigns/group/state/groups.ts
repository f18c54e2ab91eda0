import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import { later } from '../../../mall/state/later'
import { move } from '../../../mall/state/ledger'
import { packOrder } from '../../../mall/state/orderLife'
import { cancelOrder, type Order } from '../../../mall/state/orders'
import type { Member } from '../../../mall/state/people'
import { offerOf, sizeOf } from './offers'

/** What an order knows of the group that it has, or wants, a seat in. */
export interface GroupPlace {
  /** 1 to be paid, 2 forming, 3 complete, also what was bought alone, 4 failed. */
  status: 1 | 2 | 3 | 4
  /** When the group ends; before that, until when the order can be paid. */
  ends_at: number
  /** The order that leads the group; none for what was bought alone. */
  oid?: number
  /** The group's size. */
  size?: number
  /** The group is complete, and others won the goods. */
  unlucky?: boolean
}

interface Seat {
  /** 0 for people who are not among the demo accounts, and for what they order. */
  member_id: number
  order_id: number
  nickname: string
  avatar_url: string
}
export interface Group {
  /** The leader's order. */
  oid: number
  goods_id: number
  size: number
  group_num: number
  ends_at: number
  /** 0 open, 1 failed, 2 complete. */
  fail: 0 | 1 | 2
  /** The leader's first. */
  seats: Seat[]
}

const HOUR = 3_600_000
const LASTS = 24 * HOUR
const JOINS_AFTER = 12

const people = [
  ['阿柚', 'tangerine'],
  ['小鹿乱撞', 'deer'],
  ['晚风与海', 'water-wave'],
  ['老李头', 'owl'],
  ['一只橘猫', 'cat'],
  ['西西', 'rabbit'],
  ['山里来信', 'love-letter'],
] as const
export function stranger(at: number): Seat {
  const [nickname, drawing] = people[at % people.length]!
  return { member_id: 0, order_id: 0, nickname, avatar_url: `/pictures/${drawing}.svg` }
}

/** The group of any of its orders. */
export const groupOf = ({ group }: State, order_id: unknown) =>
  group.list.find(
    ({ oid, seats }) => oid === Number(order_id) || seats.some((seat) => seat.order_id === Number(order_id)),
  )

/** Those that can be joined, the next to end first. */
export const openGroupsOf = ({ group }: State, goods_id: number) =>
  group.list
    .filter((group) => !group.fail && group.goods_id === goods_id)
    .sort((a, b) => a.ends_at - b.ends_at)

const isMemberOf = ({ seats }: Group, member?: Pick<Member, 'id'>) =>
  !!member && seats.some(({ member_id }) => member_id === member.id)
export const missingIn = ({ group_num, seats }: Group) => group_num - seats.length

/** The group that a member wants a seat in, or why there is none. */
export function joinable(state: State, oid: unknown, member: Member) {
  const group = groupOf(state, oid)
  if (!group) throw new Refusal('该团不存在')
  if (isMemberOf(group, member)) throw new Refusal('您已经在这个团里了')
  if (group.fail === 2) throw new Refusal('该团已满员，去开一个新团吧')
  if (group.fail) throw new Refusal('该团已结束，去开一个新团吧')
  return group
}

/** The money goes back, and so does everything else that the order took. */
function giveBack(state: State, order: Order) {
  cancelOrder(state, order)
  order.group!.status = 4
}

function complete(state: State, group: Group) {
  const { success_num, subsidy_num } = offerOf(state, group.goods_id)
  group.fail = 2
  group.seats.forEach(({ order_id }, at) => {
    const order = state.orders.find(({ id }) => id === order_id)
    if (!order) return
    // The number of the group draws the winners.
    if (!success_num || (at + group.oid) % group.group_num < success_num) {
      order.group!.status = 3
      return packOrder(state, order)
    }
    giveBack(state, order)
    order.group!.unlucky = true
    const amount = Math.round((order.goods_price * subsidy_num) / 100)
    move(state, { purse: 'money', owner: order.member_id, amount, kind: 'subsidy', text: '拼团未中补贴' })
  })
}

function sit(state: State, group: Group, seat: Seat) {
  group.seats.push(seat)
  if (!missingIn(group)) complete(state, group)
}

/** Until the group is full, somebody joins every few seconds. */
function attract(state: State, group: Group) {
  later(state, JOINS_AFTER, () => {
    if (group.fail) return
    sit(state, group, stranger(group.oid + group.seats.length))
    attract(state, group)
  })
}

export function openGroup(state: State, order: Order): Group {
  const { goods_id } = order.lines[0]!
  const { id: size, group_num } = sizeOf(offerOf(state, goods_id), order.group!.size)
  const ends_at = state.now() + LASTS
  const group: Group = { oid: order.id, goods_id, size, group_num, ends_at, fail: 0, seats: [] }
  state.group.list.push(group)
  return group
}

/** A paid order takes its seat. Where somebody was faster, the money goes back. */
export function takeSeat(state: State, order: Order) {
  const place = order.group!
  if (!place.oid) {
    place.status = 3
    return packOrder(state, order)
  }
  const { id: member_id, nickname, avatar_url } = state.members.find(({ id }) => id === order.member_id)!
  const group = place.oid === order.id ? openGroup(state, order) : groupOf(state, place.oid)!
  if (group.fail || isMemberOf(group, { id: member_id })) return giveBack(state, order)
  Object.assign(place, { status: 2, ends_at: group.ends_at })
  sit(state, group, { member_id, order_id: order.id, nickname, avatar_url })
  attract(state, group)
}

/** Ends what has run out of time: groups that didn't fill, and orders that nobody paid. */
export function endOverdue(state: State) {
  // To the second, as people are told.
  const over = ({ ends_at }: { ends_at: number }) => Math.floor(ends_at / 1000) * 1000 <= state.now()
  for (const group of state.group.list.filter((each) => !each.fail && over(each))) {
    group.fail = 1
    for (const { order_id } of group.seats) {
      const order = state.orders.find(({ id }) => id === order_id)
      if (order) giveBack(state, order)
    }
  }
  for (const order of state.orders)
    if (order.group?.status === 1 && !order.is_cancel && over(order.group)) cancelOrder(state, order)
}
