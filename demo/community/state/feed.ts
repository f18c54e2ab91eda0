import type { Profile } from './profiles'

/** What a member has written for the feed. */
export interface Article {
  id: number
  member_id: number
  time: number
  content: string
  /** Chosen by the mall's staff. */
  is_hot: boolean
  pics: string[]
  video_url: string
  /** 0 for none. */
  topic_id: number
  goods_id: number
  /** Where it was written; its readers are told only with `address_show`. */
  city?: { code: number; name: string }
  address_show: boolean
}
/** An answer to an article; with `parent_id`, to another answer. */
export interface Reply {
  id: number
  article_id: number
  parent_id: number
  member_id: number
  time: number
  text: string
  /** Whom it answers has read it. */
  seen: boolean
}
/** Of an article, or of a reply to it. */
export interface Like {
  article_id: number
  reply_id: number
  member_id: number
  time: number
  seen: boolean
}
export interface Follow {
  member_id: number
  followed_id: number
  time: number
  seen: boolean
}

/** The feed, newest last everywhere. */
export const createFeed = () => ({
  profiles: new Map<number, Profile>(),
  follows: [] as Follow[],
  articles: [] as Article[],
  replies: [] as Reply[],
  likes: [] as Like[],
})
