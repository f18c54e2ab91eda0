import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import type { Member } from '../../../mall/state/people'
import { personOf, type Person } from './crowd'

export interface Lottery {
  id: number
  goods_id: number
  attr_ids: number[]
  /** How many win the goods. */
  stock: number
  end_time: number
  drawn: boolean
}
export interface Entry {
  id: number
  lottery_id: number
  /** 0 for people without an account. */
  member_id: number
  user: Person
  lucky_code: string
  /** Who brought them here, and the code that this one got for it. */
  invited_by: number
  gift_code: string
  /** The code that won. */
  won_code: string
  time: number
}

/** No two ids give the same code. */
const codeFor = (id: number) => String(1_000_000 + ((id * 7919) % 8_999_993))

export const entriesIn = ({ games }: State, lottery_id: number) =>
  games.entries.filter((entry) => entry.lottery_id === lottery_id)

/** A member's entry in a lottery. */
export const entryOf = (state: State, lottery_id: number, member_id?: number) =>
  entriesIn(state, lottery_id).find((entry) => member_id && entry.member_id === member_id)

/** The friends for whom somebody holds another code. */
export const friendsOf = (state: State, { lottery_id, member_id }: Entry) =>
  entriesIn(state, lottery_id).filter(({ invited_by }) => member_id && invited_by === member_id)

export function addEntry(
  { games, newId, now }: State,
  lottery_id: number,
  user: Person,
  more: Partial<Entry> = {},
) {
  const id = more.id ?? newId()
  const entry: Entry = {
    id,
    lottery_id,
    member_id: 0,
    user,
    lucky_code: codeFor(id),
    invited_by: 0,
    gift_code: codeFor(newId()),
    won_code: '',
    time: now(),
    ...more,
  }
  games.entries.push(entry)
  return entry
}

/** A member's entry, made where there is none. An invitation counts for whoever comes by it first. */
export function joinLottery(state: State, lottery: Lottery, member: Member, inviter: number) {
  const before = entryOf(state, lottery.id, member.id)
  if (before) return before
  if (lottery.end_time <= state.now()) throw new Refusal('抽奖已经结束')
  const invited_by = state.members.some(({ id }) => id === inviter && id !== member.id) ? inviter : 0
  return addEntry(state, lottery.id, personOf(member), { member_id: member.id, invited_by })
}

/** Every code has the same chance, and nobody wins twice. */
function draw(state: State, lottery: Lottery) {
  lottery.drawn = true
  let tickets = entriesIn(state, lottery.id).flatMap((entry) =>
    [entry.lucky_code, ...friendsOf(state, entry).map(({ gift_code }) => gift_code)].map((code) => ({
      entry,
      code,
    })),
  )
  for (let left = lottery.stock; left && tickets.length; left--) {
    const { entry, code } = tickets[Math.floor(state.games.random() * tickets.length)]!
    entry.won_code = code
    tickets = tickets.filter((ticket) => ticket.entry !== entry)
    if (!entry.member_id) continue
    const { goods_id, attr_ids, end_time: time } = lottery
    const { id, member_id } = entry
    state.prizes.push({ id, game: 'lottery', member_id, type: 4, goods_id, attr_ids, coins: 0, time })
  }
}

/** Draws every lottery that has ended. */
export function drawEnded(state: State) {
  const ended = state.games.lotteries.filter(({ drawn, end_time }) => !drawn && end_time <= state.now())
  ended.forEach((lottery) => draw(state, lottery))
}
