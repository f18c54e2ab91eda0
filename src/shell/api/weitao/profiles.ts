import { get, getDone, type Numeric } from '../entry'
import type { WeitaoArticle } from './articles'

/** A member as the community knows them. */
export interface WeitaoUserCenter {
  user_id: Numeric
  nickname: string
  head: string
  /** The signature. */
  desc?: string
  province_name?: string
  city_name?: string
  /** -1 without a shop; above 0 also the shop's id. */
  mch_id?: Numeric
  /** 1: the visitor follows this member. */
  is_user_liked?: Numeric
  /** Likes received, members followed, and fans. */
  like_num: Numeric
  follow_num: Numeric
  fans_num: Numeric
}

/** The members of the community, and who follows whom. */
export const profiles = {
  /** Members' page and profile; 0, or nobody, is the signed-in member. */
  user_center: get<
    { user_id?: Numeric; page?: number },
    { user?: WeitaoUserCenter | null; list: WeitaoArticle[] }
  >('/weitao/user-center'),
  /** 1 follows, 2 no longer. */
  focus_user: getDone<{ user_id: Numeric; is_user_liked: 1 | 2 }>('/weitao/focus-user', 'follow'),
}
