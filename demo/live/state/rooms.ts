import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { liveStream } from '../../mall/video'
import type { Anchor } from './anchors'

interface RoomComment {
  id: number
  user_id: number
  nickname: string
  /** 3: a notice. */
  type: number
  content: string
}

/** A broadcast. Times are in ms, 0 for what hasn't happened. */
export interface Room {
  id: number
  anchor_id: number
  cat_id: number
  name: string
  desc: string
  cover: string
  address: string
  tips: string
  /** When it is to begin, as its anchor says. */
  announced?: string
  started_at: number
  ended_at: number
  /** The addresses of its recorded parts. */
  record: string[]
  /** The mall's staff recommend it. */
  chosen: boolean
  viewers: number
  likes: number
  comments: RoomComment[]
  /** Until when other people have done something in it. */
  lively_until: number
}

export const createRooms = () => ({
  cats: ['美食', '茶饮', '居家', '户外'].map((name, at) => ({ id: 81 + at, name })),
  rooms: [] as Room[],
  follows: [] as { member_id: number; anchor_id: number }[],
})

export const isOnAir = ({ announced, ended_at }: Room) => !announced && !ended_at

export function roomBy({ live }: State, id: unknown) {
  const room = live.rooms.find((each) => each.id === Number(id))
  if (!room) throw new Refusal('直播间不存在')
  return room
}

export function say(state: State, room: Room, comment: Omit<RoomComment, 'id'>) {
  room.comments.push({ id: state.newId(), ...comment })
}

/** An anchor goes on air. */
export function openRoom(state: State, anchor: Anchor, more: Partial<Room> = {}) {
  const room: Room = {
    id: state.newId(),
    anchor_id: anchor.id,
    cat_id: anchor.cat_id,
    name: `${anchor.name}的直播间`,
    desc: anchor.desc,
    cover: '/pictures/clapper-board.svg?w=360&h=480&ground=lilac',
    address: '',
    tips: '直播间的商品由主播亲自挑选，下单后四十八小时内发货。',
    started_at: state.now(),
    ended_at: 0,
    record: [],
    chosen: false,
    viewers: 1,
    likes: 0,
    comments: [],
    lively_until: state.now(),
    ...more,
  }
  state.live.rooms.push(room)
  return room
}

export const streamOf = (room: Room) => (isOnAir(room) ? { play_url: liveStream } : undefined)

const guests = ['小鹿', '阿乔', '晚风', '青柠', '一颗糖', '老陈', '南瓜', '木子']
const remarks = [
  '刚下班，赶上了',
  '这个怎么保存？',
  '上次买的已经吃完了，又来了',
  '镜头可以近一点吗？',
  '发什么快递呀？',
  '看起来好治愈',
  '送人合适吗？',
  '已下单，坐等收货',
]
const EVERY = 4000

/** People come, like and ask, as many as the time since the last look allows. */
export function liven(state: State, room: Room) {
  if (!state.merchantAtWork || !isOnAir(room)) return
  const due = Math.min(3, Math.floor((state.now() - room.lively_until) / EVERY))
  if (due <= 0) return
  room.lively_until = state.now()
  for (let turn = 0; turn < due; turn++) {
    const at = room.comments.length
    const nickname = guests[(at * 3) % guests.length]!
    if (at % 3 === 0) {
      room.viewers++
      say(state, room, { user_id: 0, nickname, type: 3, content: `${nickname} 来了` })
    } else say(state, room, { user_id: 0, nickname, type: 1, content: remarks[at % remarks.length]! })
    room.likes += 1 + (at % 3)
  }
}
