import type { TimeBefore } from '../../../src/shell/api/weitao/articles'
import type { WeitaoUserCenter } from '../../../src/shell/api/weitao/profiles'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import type { Member } from '../../mall/state/people'

/** What members say of themselves, beside their name and picture. */
export interface Profile {
  desc: string
  province_name: string
  city_name: string
}

export const profileOf = ({ community: { profiles } }: State, member_id: number) =>
  profiles.get(member_id) ?? { desc: '', province_name: '', city_name: '' }

export function memberBy({ members }: State, id: unknown) {
  const member = members.find((each) => each.id === Number(id))
  if (!member) throw new Refusal('该用户不存在', { msg: '该用户不存在' })
  return member
}

/** The merchant whose shop a member keeps, -1 for none. */
export const mchOf = ({ keeps_mch }: Member) => keeps_mch || -1

export const isFollowing = ({ community: { follows } }: State, member_id?: number, followed_id?: number) =>
  follows.some((each) => each.member_id === member_id && each.followed_id === followed_id)

/** Follows, or no longer. What was so before stays as it was. */
export function setFollow(state: State, member_id: number, followed_id: number, follows: boolean) {
  const { community } = state
  if (isFollowing(state, member_id, followed_id) === follows) return
  if (follows) community.follows.push({ member_id, followed_id, time: state.now(), seen: false })
  else
    community.follows = community.follows.filter(
      (each) => each.member_id !== member_id || each.followed_id !== followed_id,
    )
}

/** A member's page, as a visitor sees it. */
export function centreOf(state: State, member: Member, visitor?: Member): WeitaoUserCenter {
  const { follows, articles, likes } = state.community
  const own = new Set(articles.filter(({ member_id }) => member_id === member.id).map(({ id }) => id))
  return {
    user_id: member.id,
    nickname: member.nickname,
    head: member.avatar_url,
    ...profileOf(state, member.id),
    mch_id: mchOf(member),
    is_user_liked: Number(isFollowing(state, visitor?.id, member.id)),
    like_num: likes.filter(({ article_id, reply_id }) => !reply_id && own.has(article_id)).length,
    follow_num: follows.filter(({ member_id }) => member_id === member.id).length,
    fans_num: follows.filter(({ followed_id }) => followed_id === member.id).length,
  }
}

/** How long ago something was, as `ageText` of the app wants it. */
export function timeBefore({ now }: State, time: number): TimeBefore {
  const seconds = Math.max(0, Math.floor((now() - time) / 1000))
  return {
    day: Math.floor(seconds / 86_400),
    hour: Math.floor(seconds / 3600) % 24,
    min: Math.floor(seconds / 60) % 60,
    sec: seconds % 60,
  }
}
