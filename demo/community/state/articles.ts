/*
 * Turns stored articles, replies and likes into the rows and pages that the app loads. rowOf
 * builds a list row; detailOf starts from that row, renames the author's fields and adds the
 * replies in two layers: answers to the article itself, each with everything below it flattened
 * into `sun`. Counts are worked out anew on each call. The visitor may be absent, in which case
 * nothing shows as liked or followed.
 */
import type {
  ArticleWithReplies,
  ChildReply,
  WeitaoArticle,
  WeitaoReply,
} from '../../../src/shell/api/weitao/articles'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import type { Member } from '../../mall/state/people'
import type { Article, Reply } from './feed'
import { isFollowing, mchOf, memberBy, timeBefore } from './profiles'
import { topicName } from './topics'

/** The loads of the feed say only in `data` why they refuse. */
export const refusedLoad = (msg: string) => new Refusal('', { msg })

/**
 * Ids are compared as numbers, so '12' finds article 12, while a missing id becomes NaN and is
 * refused like an unknown one.
 */
export function articleBy({ community: { articles } }: State, id: unknown) {
  const article = articles.find((each) => each.id === Number(id))
  if (!article) throw refusedLoad('内容不存在或已删除')
  return article
}

/**
 * A reply_id of 0 stands for the article itself, so likes of its replies aren't counted with it.
 */
function liked({ community: { likes } }: State, article_id: number, reply_id: number, visitor?: Member) {
  const found = likes.filter((like) => like.article_id === article_id && like.reply_id === reply_id)
  return {
    like_count: found.length,
    is_liked: Number(found.some(({ member_id }) => member_id === visitor?.id)),
  }
}
export const likeCount = (state: State, { id }: Article) => liked(state, id, 0).like_count

/** An article as lists show it. */
export function rowOf(state: State, article: Article, visitor?: Member): WeitaoArticle {
  const author = memberBy(state, article.member_id)
  const goods = state.goods.find(({ id }) => id === article.goods_id)
  const replies = state.community.replies.filter(({ article_id }) => article_id === article.id)
  // Replies are stored oldest first, so the preview in `discuss` is the earliest one.
  // discuss_count takes in answers to answers too.
  const [first] = replies
  return {
    id: article.id,
    from_user: author.id,
    from_user_name: author.nickname,
    from_user_head: author.avatar_url,
    is_focus: Number(isFollowing(state, visitor?.id, author.id)),
    whether_shop: mchOf(author) > 0,
    mch_id: mchOf(author),
    content: article.content,
    is_hot: Number(article.is_hot),
    image_content: article.pics,
    is_vedio: Number(!!article.video_url),
    video_url: article.video_url,
    goods_id: article.goods_id,
    goods_pic: goods?.pics[0],
    goods_name: goods?.name,
    goods_price: goods && `￥${yuan(goods.price)}`,
    topic_name: topicName(article.topic_id),
    address_show: Number(article.address_show && !!article.city),
    city_name: article.city?.name,
    ...liked(state, article.id, 0, visitor),
    discuss_count: replies.length,
    discuss: first && { nickname: memberBy(state, first.member_id).nickname, review: first.text },
    time_before: timeBefore(state, article.time),
  }
}

/** All that was answered below a reply, in one list. */
function answersBelow(replies: Reply[], id: number): Reply[] {
  // The function calls itself for each next level, and the sort then mixes the levels by time. If
  // 2 and 3 answer 1, and 4 answers 2, the result is 2, 3, 4 when written in that order. Replies
  // must not form a circle, or the recursion has no end.
  const direct = replies.filter(({ parent_id }) => parent_id === id)
  return direct
    .flatMap((reply) => [reply, ...answersBelow(replies, reply.id)])
    .toSorted((a, b) => a.time - b.time)
}

export function detailOf(state: State, article: Article, visitor?: Member): ArticleWithReplies {
  const { from_user_name, from_user_head, is_focus, ...row } = rowOf(state, article, visitor)
  const replies = state.community.replies.filter(({ article_id }) => article_id === article.id)
  const nameOf = ({ member_id }: Reply) => memberBy(state, member_id).nickname
  // The parent is taken without a check because each child was reached through it.
  const child = (reply: Reply): ChildReply => ({
    id: reply.id,
    user_id: reply.member_id,
    nickname: nameOf(reply),
    parent_id: reply.parent_id,
    parent_nickname: nameOf(replies.find(({ id }) => id === reply.parent_id)!),
    review: reply.text,
  })
  // Only answers to the article get a number `f`, from 1 for the oldest.
  const review = replies
    .filter(({ parent_id }) => !parent_id)
    .map((reply, at): WeitaoReply => {
      const below = answersBelow(replies, reply.id)
      return {
        id: reply.id,
        user_id: reply.member_id,
        nickname: nameOf(reply),
        head_url: memberBy(state, reply.member_id).avatar_url,
        review: reply.text,
        ...liked(state, article.id, reply.id, visitor),
        discuss_count: below.length,
        f: at + 1,
        time_before: timeBefore(state, reply.time),
        sun: below.map(child),
      }
    })
  return { ...row, nickname: from_user_name, head_url: from_user_head, is_user_liked: is_focus, review }
}
