/*
 * Serves live rooms to their viewers: the lists, a single room, its comments and the following of
 * anchors. `liveRoomOf` turns a stored room into an answer for the lists and the single room
 * alike, and the anchor's own list uses it too. Viewers, likes and follows are changed directly in
 * the shared state. A client asking for `comment_list` also hands in its likes and sets off
 * `liven`, so reading comments is not free of effects.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { FollowedAnchor, LiveRoom } from '../../../src/shell/api/live/rooms'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { summaryOf } from '../../mall/handlers/goods'
import { pageOf } from '../../mall/paged'
import { goodsOnSale } from '../../mall/state/goods'
import { isShown } from '../state/anchors'
import { isOnAir, liven, roomBy, say, streamOf, type Room } from '../state/rooms'

/** A room as everybody sees it. */
export function liveRoomOf(room: Room, call: Call): LiveRoom {
  const { state } = call.mall
  // A room must have its anchor, and the anchor its member: both lookups take a hit for granted,
  // and a miss would throw as soon as a field is read.
  const anchor = state.live.anchors.find(({ id }) => id === room.anchor_id)!
  // Without a visitor the id is undefined and matches no follow, so the room can be shown to
  // somebody not signed in, with `is_follow` 0.
  const follows = state.live.follows.some(
    ({ member_id, anchor_id }) => member_id === call.visitor?.id && anchor_id === anchor.id,
  )
  return {
    id: room.id,
    name: room.name,
    desc: room.desc,
    pic_url: room.cover,
    pre_play_time: room.announced ?? null,
    end_time: Math.floor(room.ended_at / 1000),
    record: room.record.length ? room.record : null,
    stream: streamOf(room),
    look_num: room.viewers,
    good_num: room.likes,
    anchor_id: anchor.id,
    anchor_user_id: anchor.member_id,
    avatar_url: state.members.find(({ id }) => id === anchor.member_id)!.avatar_url,
    user_nickname: anchor.name,
    address: room.address,
    is_follow: Number(follows),
    tips: room.tips,
    goods: goodsOnSale(state)
      .filter(({ id }) => isShown(anchor, id))
      .map((goods) => summaryOf(goods, call)),
  }
}

/** What is on air comes first, then what is announced, then the newest. */
const turn = (room: Room) => (isOnAir(room) ? 0 : room.announced ? 1 : 2)
/**
 * Each difference counts only when the one before it is 0: rooms of equal turn go newest first,
 * and equal starts go by id.
 */
const byTurn = (a: Room, b: Room) => turn(a) - turn(b) || b.started_at - a.started_at || a.id - b.id

function followedAnchors(call: Call): FollowedAnchor[] {
  const { anchors, rooms, follows } = call.mall.state.live
  const mine = follows.filter(({ member_id }) => member_id === call.visitor?.id)
  return mine.map(({ anchor_id }) => {
    const anchor = anchors.find(({ id }) => id === anchor_id)!
    const { avatar_url } = call.mall.state.members.find(({ id }) => id === anchor.member_id)!
    // A turn below 2 means on air or announced. The first such room in stored order is taken, and
    // `live` stays undefined when there is none.
    const room = rooms.find((each) => each.anchor_id === anchor_id && turn(each) < 2)
    return { anchor_id, avatar_url, user_nickname: anchor.name, live: room && liveRoomOf(room, call) }
  })
}

const colors = ['#ffd27a', '#9ad8ff', '#ffb3c7', '#b6e3a1', '#d6c1ff']

export const liveRooms: Handlers<typeof ApiTable> = {
  live: {
    cat_list: (_, { mall }) => ({ list: mall.state.live.cats }),
    list({ page, cat_id }, call) {
      const { rooms } = call.mall.state.live
      const choice_list = rooms.filter(({ chosen }) => chosen).map((room) => liveRoomOf(room, call))
      // This list's pages count from 0, so `pageOf` is given one more.
      const next = Number(page) + 1
      if (cat_id === 'follow')
        return { list: pageOf(followedAnchors(call), next, (row) => row).list, choice_list }
      // `choice` as a category takes in every room, while `choice_list` holds only the chosen
      // ones. The filter also makes the copy that `sort` may reorder.
      const found = rooms.filter((room) => cat_id === 'choice' || room.cat_id === Number(cat_id)).sort(byTurn)
      return { list: pageOf(found, next, (room) => liveRoomOf(room, call)).list, choice_list }
    },
    room({ room_id, is_look }, call) {
      const room = roomBy(call.mall.state, room_id)
      // `is_look` is compared as text, and anything but 'true' adds a viewer, a missing value
      // included.
      if (is_look !== 'true') room.viewers++
      return liveRoomOf(room, call)
    },

    enter({ room_id, content }, { mall: { state }, member }) {
      const { id: user_id, nickname } = member
      // Coming in is said like a comment but with type 3, where spoken comments have type 1.
      say(state, roomBy(state, room_id), { user_id, nickname, type: 3, content })
      return null
    },
    comment({ room_id, content }, { mall: { state }, member }) {
      if (!content.trim()) throw new Refusal('请输入评论内容')
      const { id: user_id, nickname } = member
      say(state, roomBy(state, room_id), { user_id, nickname, type: 1, content: content.trim() })
      return null
    },
    /** Who has just come reads the last fifty. */
    comment_list({ room_id, last_id, like_count }, { mall: { state } }) {
      const room = roomBy(state, room_id)
      // Runs before the figures and comments are read, so that what it changes is already in this
      // answer.
      liven(state, room)
      // One request adds between 0 and 500 likes: 800 counts as 500, -3 as 0, and a text that is
      // no number falls to 0 through `|| 0`.
      room.likes += Math.max(0, Math.min(500, Number(like_count) || 0))
      // A client that sends the last id it has gets only the comments with higher ids.
      const list = Number(last_id)
        ? room.comments.filter(({ id }) => id > Number(last_id))
        : room.comments.slice(-50)
      // The colour comes from the nickname's character codes, so a name keeps it from one request
      // to the next: 'ab' is 97 + 98 = 195, and 195 % 5 = 0 picks the first.
      return {
        look_num: room.viewers,
        like_count: room.likes,
        list: list.map((comment) => ({
          ...comment,
          color: colors[[...comment.nickname].reduce((sum, c) => sum + c.charCodeAt(0), 0) % colors.length]!,
        })),
      }
    },

    follow_status({ anchor_id, is_follow }, { mall: { state }, member }) {
      const { live } = state
      const anchor = live.anchors.find(({ id, status }) => id === Number(anchor_id) && status === 1)
      if (!anchor) throw new Refusal('主播不存在')
      // The old follow is dropped in either case and added back only when wanted. Following twice
      // therefore leaves one entry, and ending a follow that does not exist does no harm.
      live.follows = live.follows.filter(
        (each) => each.member_id !== member.id || each.anchor_id !== anchor.id,
      )
      if (Number(is_follow)) live.follows.push({ member_id: member.id, anchor_id: anchor.id })
      return null
    },
  },
}
