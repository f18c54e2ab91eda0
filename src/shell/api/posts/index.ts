import { get, getDone, keyed, postDone, type Listed, type Numeric } from '../entry'

/** 1 a picture, 2 a video. */
interface PostMedia {
  type: Numeric
  feil_url: string
}
/** A post of the board. Its title and text arrive percent-escaped. */
export interface BoardPost {
  id: Numeric
  user_info?: { avatar_url: string; nickname: string } | null
  /** When it was written, in words. */
  time: string
  title?: string | null
  content?: string | null
  images?: PostMedia[] | null
  goods_list?: { id: Numeric; name: string; price: Numeric; pic_url: string }[] | null
  address: string
  good_num: Numeric
  comment_num: Numeric
}
interface PostCategory {
  id: Numeric
  name: string
  pic_url: string
}
interface BoardBanner {
  pic_url: string
  /** Where it leads, if its `type` is 1. */
  url: string
  type: Numeric
}
export interface Board {
  posts_list: BoardPost[]
  cart_list: PostCategory[]
  /** The categories that the visitor may write in. */
  cart_add_list: PostCategory[]
  banner_list: BoardBanner[]
  bg_image: string
}

/** What somebody wrote below a post. The text arrives percent-escaped. */
export interface PostComment {
  id: Numeric
  avatar_url: string
  nickname: string
  /** What an answer to the writer sends as `reply_id`. */
  user_reply_id: Numeric
  /** Whom this answers, and what an answer to them sends. */
  reply_name: string
  answered_reply_id: Numeric
  comment: string
  time: string
}

export interface Weather {
  /** "低温 18℃" and "高温 26℃". */
  today: { low?: string | null; high?: string | null; pic_url?: string | null }
  yesterday?: { type?: string | null } | null
}

/** An order that its buyer may show in a post. */
export interface PostOrder {
  id: Numeric
  order_no: string
  addtime: string
  pay_price: Numeric
}
type Numbered<Name extends string> = { [Field in `${Name}[${number}]`]: string }
/** A post as it is written. Addresses of pictures and videos travel as fields of their own. */
interface PostForm extends Numbered<'pic_list_url'>, Numbered<'video_list_url'> {
  /** The type of the category; 1 asks for an order. */
  type_id: Numeric
  cart_id: Numeric
  title: string
  content: string
  content_info: string
  order_id: Numeric
  order_no: string
  address: string
  address_info: string
}
interface PostReport {
  /** The reason, by its place among them, from 1. */
  type: number
  posts_id: Numeric
  decs: string
  mobile: string
  /** Addresses of pictures with commas between them, or an empty list. */
  pic_url: string | never[]
}

/** The board. Its pages count from 0, and an empty one ends them. */
export const posts = {
  list: get<{ cart_id: Numeric; page: number }, Board>('/posts/list'),
  like: keyed(getDone<{ posts_id: Numeric }>('/posts/like')),
  get_comment: get<{ id: Numeric; page: number }, { comment_list: Listed<PostComment> }>(
    '/posts/get-comment',
  ),
  add_comment: keyed(
    get<{ comment: string; posts_id: Numeric; reply_id: Numeric }, PostComment>('/posts/add-comment'),
  ),
  /** Its answer has a `status` in place of a `code`; 1000 is success. */
  weather: getDone<{ city: string }, Weather, { status: Numeric }>('/posts/weather'),

  /** The member's own posts: 1 those that others see, 2 the hidden ones. */
  my_list: get<{ page: number; status: Numeric }, Pick<Board, 'posts_list'>>('/posts/my-list'),
  /** Moves a post out of the list of this `status`, into the other. */
  set_status: getDone<{ id: Numeric; status: Numeric }>('/posts/set-status', 'post'),

  /** Whether the member may write in a category, and of what type that is. */
  posts_category_power: postDone<{ cart_id: Numeric; params: { cart_id: Numeric } }, null, { type: Numeric }>(
    '/posts/category-power',
  ),
  posts_my_orders: postDone<object, Listed<PostOrder>>('/posts/my-orders'),
  posts_publish: keyed(postDone<PostForm>('/posts/publish', 'post')),
  /** Says in `info` that it has arrived. */
  posts_report: keyed(postDone<PostReport, null, { info: string }>('/posts/report')),
}
