import { get, getDone, getLists, keyed, postDone, type Listed, type Numeric } from '../entry'
import type { GoodsSummary } from '../records/goods'

/** A broadcast: announced, on air, over, or to be seen again; see `live/roomStates.ts`. */
export interface LiveRoom {
  id: Numeric
  name: string
  desc: string
  pic_url: string
  /** When it begins, in words; none once it has. */
  pre_play_time?: string | null
  /** In seconds; 0 or null until it is over. */
  end_time?: Numeric | null
  /** The recorded parts, in their order. */
  record?: Listed<string>
  /** There while it can be watched live. */
  stream?: { play_url?: string } | null
  look_num: Numeric
  /** The likes that the mall has counted. */
  good_num: Numeric
  anchor_id: Numeric
  /** The anchor's user id. */
  anchor_user_id: Numeric
  avatar_url: string
  user_nickname: string
  address: string
  is_follow: Numeric
  /** A notice above the comments. */
  tips: string
  goods?: Listed<GoodsSummary>
}

/** An anchor whom the user follows, with the room that they have now, if any. */
export interface FollowedAnchor {
  anchor_id: Numeric
  avatar_url: string
  user_nickname: string
  live?: LiveRoom | null
}

export interface LiveCat {
  id: Numeric
  name: string
}

export interface LiveComment {
  id: Numeric
  user_id: Numeric
  /** 3: a notice, as that somebody has come. */
  type: Numeric
  color: string
  nickname: string
  content: string
}

export const rooms = {
  cat_list: getLists<object, { list: Listed<LiveCat> }>('/live/cat-list'),
  /** Pages count from 0. `cat_id` "follow" lists anchors, all others rooms; `choice_list` is the same in every answer. */
  list: get<
    { page: number; cat_id: Numeric },
    { list: Listed<FollowedAnchor | LiveRoom>; choice_list: Listed<LiveRoom> }
  >('/live/list'),
  /** `is_look`: this phone has opened the room before. */
  room: get<{ room_id: Numeric; is_look: boolean }, LiveRoom>('/live/room'),
  enter: postDone<{ content: string; room_id: Numeric; type: 3 }>('/live/enter'),
  /**
   * What is new after the comment `last_id`. It takes the likes that were tapped since; `like_count` of the answer is
   * the room's total.
   */
  comment_list: keyed(
    get<
      { last_id: Numeric; like_count: number; room_id: Numeric },
      { look_num: Numeric; like_count: Numeric; list: Listed<LiveComment> }
    >('/live/comment-list'),
  ),
  comment: keyed(postDone<{ content: string; room_id: Numeric }>('/live/comment')),
  follow_status: getDone<{ is_follow: 0 | 1; anchor_id: Numeric }>('/live/follow-status'),
}
