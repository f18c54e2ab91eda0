import type { State } from '../../mall/state'
import { ownCoupon } from '../../mall/state/coupons'
import { collected, open, received, sampleOrder, sent } from '../../mall/state/samples/orders'

/** 方可可, who likes to see things being made. */
const BUYER = 60

/** Projects that run, and others that have ended well or badly. */
function orders(state: State) {
  type More = Partial<Parameters<typeof sampleOrder>[1]>
  const from = state.crowdfund.projects.map(({ goods }) => goods)
  const add = (id: number, goods: string, more: More = {}) =>
    sampleOrder(state, { id, buyer: BUYER, goods: [goods], from, kind: 'CF', ...more })

  add(6101, '收音机', { ...open, days: 0.05 })
  add(6102, '风铃', { payment: 2, is_pay: 0, paid_at: 0, days: 0.3 })
  add(6103, '面包房', { ...collected, days: 0.6 })
  // One of these is made within minutes; for the other the money comes back.
  add(6104, '古茶树', { payment: 3, days: 2 })
  add(6105, '望远镜', { payment: 3, days: 3 })

  add(6106, '雨伞', { days: 10 })
  add(6107, '雨伞', { ...collected, ...sent(state, 0.4), parcel: undefined, days: 11 })
  add(6108, '雨伞', { ...sent(state, 1.2), days: 12 })
  add(6109, '雨伞', { ...received(state, 2), days: 14 })
  add(6110, '风筝', { is_cancel: 1, days: 24 })
}

/** Her orders, and what she needs for another one. */
export function addCrowdfundSamples(state: State) {
  orders(state)
  const { nickname: name, mobile } = state.members.find(({ id }) => id === BUYER)!
  const detail = '太康东路56号 泉舜花园9栋1504'
  state.addresses.push({ ...state.addresses[0]!, id: 600, member_id: BUYER, name, mobile, detail })
  for (const coupon of state.coupons.filter(({ id }) => id === 1 || id === 2))
    state.ownedCoupons.push(ownCoupon(coupon, BUYER, state.newId(), state.now()))
}
