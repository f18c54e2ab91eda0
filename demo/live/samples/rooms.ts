/*
 * Opens sample rooms for the anchors through openRoom: six written out by hand, then 28 recorded
 * ones made in a loop. The anchors must be in the state beforehand, since each room takes its
 * anchor_id and category from one. Past times are counted back from a single reading of the clock.
 */
import type { State } from '../../mall/state'
import { clip } from '../../mall/video'
import { openRoom, say, type Room } from '../state/rooms'

const HOUR = 3_600_000
const cover = (drawing: string, ground: string) => `/pictures/${drawing}.svg?w=360&h=480&ground=${ground}`

const hellos: [nickname: string, content: string][] = [
  ['小鹿', '来啦来啦，今天吃什么？'],
  ['阿乔', '第一次看直播，请问怎么下单？'],
  ['晚风', '点左下角的购物袋就行'],
  ['青柠', '颜色好好看'],
]

/** One room in each state, and many old ones. */
export function addRoomSamples(state: State) {
  const { anchors } = state.live
  const now = state.now()
  // Whatever more leaves out gets openRoom's defaults, such as an ended_at of 0 or a new id. Each
  // room starts with five comments, four greetings from user 0 and one from its anchor, and liven
  // goes on from that count.
  const add = (member_id: number, more: Partial<Room>) => {
    const anchor = anchors.find((each) => each.member_id === member_id)!
    const room = openRoom(state, anchor, more)
    for (const [nickname, content] of hellos) say(state, room, { user_id: 0, nickname, type: 1, content })
    say(state, room, {
      user_id: member_id,
      nickname: anchor.name,
      type: 1,
      content: '欢迎大家，有问题随时问我',
    })
    return room
  }
  // Every past broadcast lasted one hour: past(3) starts 72 hours ago and ends 71 hours ago.
  const past = (days: number) => ({
    started_at: now - days * 24 * HOUR,
    ended_at: now - days * 24 * HOUR + HOUR,
  })

  // With neither announced nor ended_at set, isOnAir holds for this room.
  add(110, {
    id: 5201,
    name: '十分钟做一桌早餐',
    desc: '苹果、可颂和草莓，一起做早餐吧',
    cover: cover('cooking', 'peach'),
    address: '洛阳',
    started_at: now - HOUR,
    chosen: true,
    viewers: 1286,
    likes: 3520,
  })
  add(114, {
    id: 5202,
    name: '春茶开汤',
    desc: '明前龙井到了，边喝边聊',
    cover: cover('teapot', 'mint'),
    address: '杭州',
    started_at: now - HOUR / 2,
    chosen: true,
    viewers: 642,
    likes: 1208,
  })
  // Here announced alone keeps the room off the air, as ended_at stays 0.
  add(115, {
    id: 5203,
    name: '周末去海边',
    desc: '帆船上的直播，带你看日落',
    cover: cover('sailboat', 'sky'),
    address: '青岛',
    announced: '本周六 17:30',
    chosen: true,
    viewers: 96,
  })
  // The settled sample orders refer to this room by its id.
  add(110, {
    id: 5204,
    name: '草莓蛋糕，从零开始',
    desc: '从打发奶油到裱花，两集学会',
    cover: cover('shortcake', 'rose'),
    ...past(3),
    record: [clip('bakery'), clip('fruit')],
    chosen: true,
    viewers: 8120,
    likes: 15_400,
  })
  // Ended, recorded and announced again, so it has both a replay and a next date.
  add(116, {
    id: 5205,
    name: '旧物新生',
    desc: '上一期的回放在这里，下一期周日见',
    cover: cover('couch-and-lamp', 'sand'),
    ...past(6),
    record: [clip('coffee')],
    announced: '本周日 20:00',
    viewers: 2310,
    likes: 860,
  })
  // It has ended, but its record stays the empty default, so there is nothing to replay.
  add(116, {
    id: 5206,
    name: '换季收纳',
    desc: '衣柜再也不乱了',
    cover: cover('t-shirt', 'lilac'),
    ...past(9),
    viewers: 1740,
    likes: 655,
  })

  const themes: [member_id: number, name: string, drawing: string, ground: string, record: string][] = [
    [110, '一锅出的晚餐', 'shallow-pan-of-food', 'lemon', clip('fruit')],
    [114, '认识六大茶类', 'teacup-without-handle', 'mint', clip('tea')],
    [115, '山里的一夜', 'camping', 'sky', clip('travel')],
    [116, '阳台种点什么', 'potted-plant', 'sand', clip('coffee')],
    [110, '烤一炉面包', 'bread', 'peach', clip('bakery')],
    [114, '冷泡茶的夏天', 'cup-with-straw', 'lemon', clip('tea')],
    [110, '周末早午餐', 'pancakes', 'rose', clip('fruit')],
  ]
  // Four rounds of the seven themes make 28 rooms, from 12 days old to 12 + 27 * 3 = 93.
  for (let at = 0; at < 28; at++) {
    const [member_id, name, drawing, ground, record] = themes[at % themes.length]!
    // The issue number falls as rooms get older: at 0 to 6 gives 4, at 21 to 27 gives 1. The
    // remainders only vary the figures; at 11, viewers are 900 + 4147 % 4000 = 1047.
    add(member_id, {
      name: `${name}（第${4 - Math.floor(at / themes.length)}期）`,
      desc: '',
      cover: cover(drawing, ground),
      ...past(12 + at * 3),
      record: [record],
      viewers: 900 + ((at * 377) % 4000),
      likes: 300 + ((at * 531) % 6000),
    })
  }
}
