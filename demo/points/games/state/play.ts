import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import { timeText } from '../../../mall/state/chinaTime'
import { ownCoupon } from '../../../mall/state/coupons'
import { move } from '../../../mall/state/ledger'
import type { Member } from '../../../mall/state/people'

/** Pond and scratch cards: what can be won there, how often one may play, and how a prize reaches its winner. */

export type Game = 'pond' | 'scratch'

interface Award {
  id: number
  name: string
  /** 1 money, 2 a coupon, 3 points, 4 a goods, 5 nothing. */
  type: number
  /** Cents, points, or the id of the coupon or goods. */
  worth: number
  /** Points and nothing have pictures of the app's own. */
  image_url?: string
}
export interface Card {
  id: number
  member_id: number
  award: Award
}
export interface Play {
  game: Game
  member_id: number
  day: string
}
export interface Winner {
  time: number
  user: string
  name: string
}

const pic = (drawing: string) => `/pictures/${drawing}.svg?ground=none&w=160`
const nothing = { type: 5, worth: 0 }

/** In the order of the ring. Each is as likely as the others. */
export const pondAwards: Award[] = [
  { id: 11, name: '谢谢参与', ...nothing },
  { id: 12, name: '50积分', type: 3, worth: 50 },
  { id: 13, name: '海南椰青', type: 4, worth: 8, image_url: pic('coconut') },
  { id: 14, name: '2元红包', type: 1, worth: 200, image_url: pic('red-envelope') },
  { id: 15, name: '再接再厉', ...nothing },
  { id: 16, name: '鲜果专享券', type: 2, worth: 3, image_url: pic('admission-tickets') },
  { id: 17, name: '200积分', type: 3, worth: 200 },
  { id: 18, name: '每日坚果', type: 4, worth: 26, image_url: pic('peanuts') },
]
export const cardAwards: Award[] = [
  { id: 21, name: '1.5元红包', type: 1, worth: 150 },
  { id: 22, name: '无门槛立减券', type: 2, worth: 6 },
  { id: 23, name: '66积分', type: 3, worth: 66 },
  { id: 24, name: '海南椰青', type: 4, worth: 8 },
  { id: 25, name: '', ...nothing },
]

export const pickAward = ({ games }: State, awards: Award[]) =>
  awards[Math.floor(games.random() * awards.length)]!

const DAILY = 5
const today = ({ now }: State) => timeText(now()).slice(0, 10)

export const chancesLeft = (state: State, game: Game, { id }: Member) =>
  DAILY -
  state.games.plays.filter((play) => play.game === game && play.member_id === id && play.day === today(state))
    .length

/** Takes one chance and what it costs: both, or nothing. */
export function takeChance(state: State, game: Game, member: Member, cost: number) {
  if (chancesLeft(state, game, member) <= 0) throw new Refusal('今天的机会已经用完了')
  const text = game === 'pond' ? '奖池抽奖' : '刮刮卡'
  move(state, { purse: 'integral', owner: member.id, amount: -cost, kind: 'game', text })
  state.games.plays.push({ game, member_id: member.id, day: today(state) })
}

/** Money, points and coupons are credited at once; a goods waits to be claimed. */
export function handOver(state: State, game: Game, member: Member, { type, worth, name }: Award) {
  if (type === 5) return
  const { newId, now } = state
  const credit = { owner: member.id, amount: worth, kind: 'prize', text: `中奖：${name}` }
  if (type === 1) move(state, { purse: 'money', ...credit })
  if (type === 2) {
    const coupon = state.coupons.find(({ id }) => id === worth)!
    state.ownedCoupons.push(ownCoupon(coupon, member.id, newId(), now()))
  }
  if (type === 3) move(state, { purse: 'integral', ...credit })
  state.prizes.push({
    id: newId(),
    game,
    member_id: member.id,
    type,
    name,
    goods_id: type === 4 ? worth : 0,
    attr_ids: [1],
    coins: 0,
    time: now(),
  })
  if (game === 'scratch') state.games.winners.unshift({ time: now(), user: member.nickname, name })
}
