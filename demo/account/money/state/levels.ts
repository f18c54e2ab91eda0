import type { MemberRight } from '../../../../src/shell/api/user/wallet'
import type { State } from '../../../mall/state'
import { icon } from '../../../mall/state/icons/icon'
import type { Member } from '../../../mall/state/people'

/** A member level. Amounts are in cents. */
export interface Level {
  id: number
  name: string
  /** What it costs for a member of the level below. */
  price: number
  /** Who has spent so much gets there without paying. */
  spending: number
  /** What its members pay, in tenths of the price. */
  discount: number
  ground: string
}

export const levels: Level[] = [
  { id: 1, name: '银卡会员', price: 9900, spending: 800_000, discount: 9.8, ground: 'sky' },
  { id: 2, name: '金卡会员', price: 19900, spending: 2_000_000, discount: 9.5, ground: 'lemon' },
  { id: 3, name: '铂金会员', price: 29900, spending: 5_000_000, discount: 9.2, ground: 'lilac' },
  { id: 4, name: '钻石会员', price: 49900, spending: 10_000_000, discount: 8.8, ground: 'rose' },
]

export const levelsAbove = ({ level }: Member) => levels.filter(({ id }) => id > Number(level))

/** What it costs a member to get there: every level on the way is paid for. */
export const priceUpTo = (member: Member, level: Level) =>
  levelsAbove(member)
    .filter(({ id }) => id <= level.id)
    .reduce((sum, { price }) => sum + price, 0)

/** Nobody falls back to a lower level. */
export function raiseTo(member: Member, level: Level) {
  if (level.id > Number(member.level)) Object.assign(member, { level: level.id, level_name: level.name })
}

export const spentBy = ({ orders }: State, member: Member) =>
  orders
    .filter((order) => order.member_id === member.id && order.is_pay && order.is_confirm && !order.is_cancel)
    .reduce((sum, { pay_price }) => sum + pay_price, 0)

/** Who has spent enough gets there without paying. */
export function raiseBySpending(state: State, member_id: number) {
  const member = state.members.find(({ id }) => id === member_id)!
  const spent = spentBy(state, member)
  for (const level of levels) if (spent >= level.spending) raiseTo(member, level)
}

type RightLine = [from: number, drawing: string, name: string, content: string]
const rights: RightLine[] = [
  [-1, 'gift', '生日礼', '生日当月到店可领取一份小礼物，报会员手机号即可。'],
  [-1, 'coins', '积分', '每消费1元得1积分，可在积分商城兑换好物。'],
  [1, 'badge-percent', '会员价', '购买商品时自动享受会员价，结算时可以看到优惠了多少。'],
  [1, 'headset', '专属客服', '会员问题优先接入，早9点至晚9点都有人在。'],
  [2, 'truck', '运费券', '每月初发放两张运费券，可在“我的优惠券”中查看。'],
  [2, 'calendar-heart', '会员日', '每月18日为会员日，部分商品在会员价之上再享折扣。'],
  [3, 'coffee', '下午茶', '每季度可到合作茶室享用一次双人下午茶。'],
]
/** The rights of a level, three in a row. */
export function rightsOf(level: number): MemberRight[][] {
  const own = rights
    .filter(([from]) => from <= level)
    .map(([, drawing, name, content]) => ({ icon: icon(drawing, 'd42d17'), name, content }))
  return Array.from({ length: Math.ceil(own.length / 3) }, (_, row) => own.slice(row * 3, row * 3 + 3))
}
