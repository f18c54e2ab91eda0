import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import { ownCoupon, type Coupon } from '../../../mall/state/coupons'
import type { Member } from '../../../mall/state/people'
import { personOf, type Person } from './crowd'

export interface Envelope {
  id: number
  /** Who opened it, and has its first share. */
  member_id: number
  /** In cents: one for each who takes a share, the coupon that they get in the end. */
  amounts: number[]
  /** 0 for people without an account. */
  users: (Person & { member_id: number })[]
  end_time: number
}

/** In cents. */
export const TOTAL = 3000
export const THRESHOLD = 3900
const SHARES = 4
const HOURS = 26

export const isFull = ({ users, amounts }: Envelope) => users.length === amounts.length
export const isExpired = ({ now }: State, envelope: Envelope) =>
  !isFull(envelope) && envelope.end_time <= now()
export const takesPart = ({ users }: Envelope, member?: Member) =>
  !!member && users.some(({ member_id }) => member_id === member.id)

/** Whole cents that make up the total, none of them nothing. */
function split({ games }: State) {
  const parts = Array.from({ length: SHARES }, () => 0.5 + games.random())
  const sum = parts.reduce((all, part) => all + part, 0)
  const amounts = parts.map((part) => Math.floor((TOTAL * part) / sum / 10) * 10)
  amounts[0]! += TOTAL - amounts.reduce((all, amount) => all + amount, 0)
  return amounts
}

/** The envelope that a member still collects for. */
export const currentOf = (state: State, member: Member) =>
  state.games.envelopes.find(
    (each) => each.member_id === member.id && !isFull(each) && !isExpired(state, each),
  )

export function openEnvelope(state: State, member: Member, more: Partial<Envelope> = {}) {
  const envelope: Envelope = {
    id: state.newId(),
    member_id: member.id,
    amounts: split(state),
    users: [{ member_id: member.id, ...personOf(member) }],
    end_time: state.now() + HOURS * 3_600_000,
    ...more,
  }
  state.games.envelopes.push(envelope)
  return envelope
}

/** Everybody gets a coupon of their own amount. */
export function shareOut(state: State, { amounts, users }: Envelope) {
  users.forEach(({ member_id }, at) => {
    if (!member_id) return
    const coupon: Coupon = {
      id: state.newId(),
      name: '好友红包券',
      sub_price: amounts[at]!,
      min_price: THRESHOLD,
      expire_day: 7,
      begintime: '',
      endtime: '',
      cat_ids: [],
      goods_ids: [],
      left: 0,
      limit: 1,
      given: true,
    }
    state.coupons.push(coupon)
    state.ownedCoupons.push(ownCoupon(coupon, member_id, state.newId(), state.now()))
  })
}

export function joinEnvelope(state: State, envelope: Envelope, member: Member) {
  if (takesPart(envelope, member)) throw new Refusal('您已经参与过了，快邀请好友一起来吧')
  if (isFull(envelope)) throw new Refusal('来晚了，红包已经分完')
  if (isExpired(state, envelope)) throw new Refusal('红包已经过期')
  envelope.users.push({ member_id: member.id, ...personOf(member) })
  if (isFull(envelope)) shareOut(state, envelope)
}
