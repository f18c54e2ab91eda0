import { get, getDone, keyed, postDone, type Listed, type Numeric } from '../entry'
import type { TimeBefore } from './articles'
import type { WeitaoUserCenter } from './profiles'

/** Who follows whom; the member and somebody else. */
export interface FollowRow {
  /** The followed one, and the follower. */
  user_id: Numeric
  fans_id: Numeric
  head: string
  nickname: string
  desc?: string
  /** 1: the member follows the other one. */
  is_user_liked: Numeric
}

interface Notice {
  user_id: Numeric
  nickname: string
  time_before?: TimeBefore
}
interface ReviewNotice extends Notice {
  user_headimg: string
  review: string
  /** The article that it belongs to. */
  content: string
  article_id: Numeric
}
interface FollowNotice extends Notice {
  user_head: string
}
interface PraiseNotice extends Notice {
  user_head: string
  /** 1: a reply is liked, 0: an article. */
  is_review: Numeric
  review_content?: string
  content: string
  article_id: Numeric
}

/** How much of a kind is unread, and the latest of it. */
type Summary<Name extends string, Item> = { count: Numeric } & { [Key in Name]?: Item | null }
interface Conversation {
  /** The other member. */
  chat_id: Numeric
  chat_head: string
  chat_name: string
  content: string
  unread_count: Numeric
  time_before?: TimeBefore
}
export interface MessageIndex {
  like_count: Summary<'like', Pick<Notice, 'nickname' | 'time_before'>>
  review_count: Summary<'review', { review: string; time_before?: TimeBefore }>
  fans_count: Summary<'fans', Pick<Notice, 'nickname' | 'time_before'>>
  list: Conversation[]
}

export interface FriendMessage {
  /** Without one, a message is known by its place: the conversation comes whole, newest last. */
  id?: Numeric | null
  /** The sender. */
  user_id: Numeric
  chat_head: string
  content: string
  /** 1: the other one has read it. */
  is_read: Numeric
}

export const people = {
  /** Whom the member follows (1), or who follows the member (2). */
  fans: get<{ page: number; is_focus: 1 | 2 }, { list: FollowRow[] }>('/weitao/fans'),
  edit_user_center: postDone<WeitaoUserCenter>('/weitao/edit-user-center', 'profile'),

  get_message: get<{ page: number }, MessageIndex>('/weitao/get-message'),
  /** Whoever asks for notices or a conversation has read them. */
  get_not_review: get<{ page: number }, { list: ReviewNotice[] }>('/weitao/get-not-review', 'message'),
  follow_notice: get<{ page: number; is_focus: 0 }, { list: FollowNotice[] }>(
    '/weitao/follow-notice',
    'message',
  ),
  praise_notice: get<{ page: number }, { list: PraiseNotice[] }>('/weitao/praise-notice', 'message'),
  get_chat: get<
    { chat_user_id: Numeric },
    { user_info?: { nickname: string } | null; list: Listed<FriendMessage> }
  >('/weitao/get-chat', 'message'),
  send_chat: keyed(getDone<{ chat_user_id: Numeric; send_content: string }>('/weitao/send-chat', 'message')),
}
