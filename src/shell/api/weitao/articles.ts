import { get, getDone, keyed, type Listed, type Numeric } from '../entry'
import type { WeitaoUserCenter } from './profiles'

/** How long ago something was written, in whole units. */
export interface TimeBefore {
  day?: Numeric
  hour?: Numeric
  min?: Numeric
  sec?: Numeric
}

/** What a member has written for the feed. */
export interface WeitaoArticle {
  id: Numeric
  /** The author. */
  from_user: Numeric
  from_user_name?: string
  from_user_head?: string
  /** The same in the answer for one article, and where a row is shown at full size. */
  nickname?: string
  head_url?: string
  is_user_liked?: Numeric
  /** 1 in rows: the visitor follows the author. */
  is_focus?: Numeric
  whether_shop?: boolean | Numeric
  mch_id?: Numeric
  content?: string | null
  is_hot?: Numeric
  image_content?: string[] | null
  /** 1: a video, and no pictures. */
  is_vedio?: Numeric
  video_url?: string
  goods_id?: Numeric
  goods_pic?: string
  goods_name?: string
  goods_price?: Numeric
  topic_name?: string
  /** 1: `city_name` is shown. */
  address_show?: Numeric
  city_name?: string
  like_count: Numeric
  is_liked?: Numeric
  discuss_count: Numeric
  /** The reply that is shown below a row. */
  discuss?: { nickname: string; review: string } | null
  time_before?: TimeBefore
}

/** An answer to a reply, or to such an answer. */
export interface ChildReply {
  id: Numeric
  user_id: Numeric
  nickname: string
  parent_id: Numeric
  /** Whom it answers. */
  parent_nickname?: string
  review: string
}
export interface WeitaoReply {
  id: Numeric
  user_id: Numeric
  nickname: string
  head_url?: string
  review: string
  like_count: Numeric
  is_liked?: Numeric
  discuss_count: Numeric
  /** The floor: replies are counted from the first. */
  f: Numeric
  time_before?: TimeBefore
  sun?: Listed<ChildReply>
}
export type ArticleWithReplies = WeitaoArticle & { review: WeitaoReply[] }

/** Somebody worth following. */
export interface WeitaoReferrer {
  user_id: Numeric
  head: string
  nickname: string
  desc?: string
  mch_id?: Numeric
  is_user_liked?: Numeric
}
export interface FeedIndex {
  /** The first page of each tab, by its number. */
  listcont: Record<number, WeitaoArticle[]>
  user?: WeitaoUserCenter | null
  referrer: WeitaoReferrer[]
  ask_answer: { id: Numeric; name: string; num?: Numeric }[]
  /** How much of others' words is unread. */
  message: Numeric
}

interface Region {
  city_name: string
  city_code: Numeric
}

export const articles = {
  feed_index: get<Region, FeedIndex>('/weitao/feed-index'),
  page_index: get<Region & { search_type: number; page: number }, { list: WeitaoArticle[] }>(
    '/weitao/page-index',
  ),
  /** By text (1) or by topic (2). */
  search: get<{ search_data: string; search_type: 1 | 2; page: number }, { list: WeitaoArticle[] }>(
    '/weitao/search',
  ),
  article_detail: get<{ article_id: Numeric }, { article: ArticleWithReplies }>('/weitao/article-detail'),
  /** Of an article, or of one of its replies. */
  like_article: getDone<{ article_id: Numeric; is_liked: 0 | 1; review_id?: Numeric }>(
    '/weitao/like-article',
  ),
  add_review: keyed(
    getDone<{ article_id: Numeric; parent_id: Numeric; review_text: string }>('/weitao/add-review'),
  ),
}
