import type { State } from '../../mall/state'
import type { Reply } from './feed'

/** Whom a reply answers: the writer of another one, or the author of the article. */
function answeredBy({ community: { articles, replies } }: State, { parent_id, article_id }: Reply) {
  const answered = parent_id
    ? replies.find(({ id }) => id === parent_id)
    : articles.find(({ id }) => id === article_id)
  return answered?.member_id
}

/** What others did about a member's articles and replies, and who follows them; newest last. */
export const repliesTo = (state: State, member_id: number) =>
  state.community.replies.filter(
    (reply) => reply.member_id !== member_id && answeredBy(state, reply) === member_id,
  )
export function likesFor({ community: { articles, replies, likes } }: State, member_id: number) {
  const own = (list: { id: number; member_id: number }[]) =>
    new Set(list.filter((each) => each.member_id === member_id).map(({ id }) => id))
  const [ownArticles, ownReplies] = [own(articles), own(replies)]
  return likes.filter(
    (like) =>
      like.member_id !== member_id &&
      (like.reply_id ? ownReplies.has(like.reply_id) : ownArticles.has(like.article_id)),
  )
}
export const fansOf = ({ community: { follows } }: State, member_id: number) =>
  follows.filter(({ followed_id }) => followed_id === member_id)

/** How much a member hasn't seen of all that. */
export function unreadNotices(state: State, member_id: number) {
  const all = [...repliesTo(state, member_id), ...likesFor(state, member_id), ...fansOf(state, member_id)]
  return all.filter(({ seen }) => !seen).length
}
