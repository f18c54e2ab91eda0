/*
 * Serves a feed of short articles: its tabs, search, personal pages, likes, follows and replies.
 * Reading goes through inRegion, which filters by city and sorts newest first, then through a tab
 * or a filter, and last through pageOf, which builds rows for one page only. Writing changes
 * state.community directly and adds new likes and replies at the end, unseen, for the notices of
 * their receivers. Reading works without an account, while likes, follows and replies need a
 * member.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, Reply, type Handlers } from '../../mall/answer'
import type { State } from '../../mall/state'
import type { Member } from '../../mall/state/people'
import { articleBy, detailOf, likeCount, refusedLoad, rowOf } from '../state/articles'
import type { Article } from '../state/feed'
import { unreadMessages } from '../state/messages'
import { unreadNotices } from '../state/notices'
import { centreOf, isFollowing, mchOf, memberBy, profileOf, setFollow } from '../state/profiles'
import { feedTopics, topicName } from '../state/topics'

const PAGE = 10
/**
 * Pages count from 1 here, and a missing, zero or negative page gives the first. Page 3 starts at
 * (3 - 1) * 10 = 20.
 */
const pageOf = (state: State, found: Article[], page: unknown, visitor?: Member) => {
  const start = (Math.max(1, Number(page) || 1) - 1) * PAGE
  return found.slice(start, start + PAGE).map((article) => rowOf(state, article, visitor))
}

/** A city has its own feed; every other code is the whole country. */
const inRegion = ({ community }: State, code: unknown) =>
  community.articles
    .filter(({ city }) => Number(code) <= 100_001 || city?.code === Number(code))
    .toSorted((a, b) => b.time - a.time)

/** Newest, most liked, chosen by the staff, by those whom the visitor follows. */
const tabs: ((articles: Article[], state: State, visitor?: Member) => Article[])[] = [
  (articles) => articles,
  (articles, state) => articles.toSorted((a, b) => likeCount(state, b) - likeCount(state, a)),
  (articles) => articles.filter(({ is_hot }) => is_hot),
  (articles, state, visitor) =>
    articles.filter(({ member_id }) => isFollowing(state, visitor?.id, member_id)),
]

/** Who writes; those whom the visitor doesn't follow yet stand first. */
function worthFollowing(state: State, visitor?: Member) {
  // As a number, 0 or 1, it serves both as the first sorting key and as the flag that is sent.
  // With 95 followed and 97 and 98 not, the order is 97, 98, 95.
  const followed = ({ id }: Member) => Number(isFollowing(state, visitor?.id, id))
  // The set keeps an author of several articles from being listed several times.
  const authors = new Set(state.community.articles.map(({ member_id }) => member_id))
  return [...authors]
    .filter((id) => id !== visitor?.id)
    .map((id) => memberBy(state, id))
    .toSorted((a, b) => followed(a) - followed(b) || a.id - b.id)
    .map((author) => ({
      user_id: author.id,
      head: author.avatar_url,
      nickname: author.nickname,
      desc: profileOf(state, author.id).desc,
      mch_id: mchOf(author),
      is_user_liked: followed(author),
    }))
}

export const feed: Handlers<typeof ApiTable> = {
  weitao: {
    // Brings the first page of every tab at once; page_index fetches the later ones. The tabs
    // follow the chosen city, but the topic counts cover the whole country.
    feed_index({ city_code }, { mall: { state }, visitor }) {
      const articles = inRegion(state, city_code)
      return {
        listcont: tabs.map((tab) => pageOf(state, tab(articles, state, visitor), 1, visitor)),
        user: visitor ? centreOf(state, visitor, visitor) : null,
        referrer: worthFollowing(state, visitor),
        ask_answer: feedTopics.slice(0, 3).map(({ id, name }) => ({
          id,
          name,
          num: state.community.articles.filter(({ topic_id }) => topic_id === id).length,
        })),
        message: visitor ? unreadNotices(state, visitor.id) + unreadMessages(state, visitor.id) : 0,
      }
    },
    page_index({ city_code, search_type, page }, { mall: { state }, visitor }) {
      // search_type is the position in tabs, so reordering that array changes what callers get.
      // Sorting by likes is stable, which leaves equal counts newest first.
      const tab = tabs[Number(search_type)]
      if (!tab) throw refusedLoad('没有这个栏目')
      return { list: pageOf(state, tab(inRegion(state, city_code), state, visitor), page, visitor) }
    },
    search({ search_data, search_type, page }, { mall: { state }, visitor }) {
      const word = search_data.trim()
      // Type 2 looks in the topic's name, anything else in the text. An empty word matches every
      // text, and for type 2 every article that has a topic.
      const found = inRegion(state, 0).filter(({ content, topic_id }) =>
        Number(search_type) === 2 ? !!topic_id && topicName(topic_id).includes(word) : content.includes(word),
      )
      return { list: pageOf(state, found, page, visitor) }
    },
    user_center({ user_id, page }, { mall: { state }, visitor, ...call }) {
      // A user_id that isn't positive means the caller's own page.
      const member = Number(user_id) > 0 ? memberBy(state, user_id) : call.member
      const own = inRegion(state, 0).filter(({ member_id }) => member_id === member.id)
      return { user: centreOf(state, member, visitor), list: pageOf(state, own, page, visitor) }
    },
    article_detail: ({ article_id }, { mall: { state }, visitor }) => ({
      article: detailOf(state, articleBy(state, article_id), visitor),
    }),

    like_article({ article_id, is_liked, review_id }, { mall: { state }, member }) {
      const { community } = state
      const article = articleBy(state, article_id)
      // 0 stands for the article itself, any other number for a reply below it. The reply must
      // belong to this article, or the like would join two things that don't match.
      const reply_id = Number(review_id) || 0
      if (
        reply_id &&
        !community.replies.some((each) => each.id === reply_id && each.article_id === article.id)
      )
        throw new Refusal('回复不存在或已删除')
      // The old like goes first in either case, so liking twice leaves one like and taking back a
      // missing one does nothing. This puts a new array in place, so a reference to likes held
      // from before would miss later changes.
      community.likes = community.likes.filter(
        (like) =>
          like.article_id !== article.id || like.reply_id !== reply_id || like.member_id !== member.id,
      )
      if (Number(is_liked)) {
        const time = state.now()
        community.likes.push({ article_id: article.id, reply_id, member_id: member.id, time, seen: false })
      }
      return null
    },
    focus_user({ user_id, is_user_liked }, { mall: { state }, member }) {
      const followed = memberBy(state, user_id)
      // Compares the objects themselves, so it counts on memberBy handing out the stored member.
      if (followed === member) throw new Refusal('不能关注自己')
      setFollow(state, member.id, followed.id, Number(is_user_liked) === 1)
      return null
    },
    add_review({ article_id, parent_id, review_text }, { mall: { state }, member }) {
      const { replies } = state.community
      const article = articleBy(state, article_id)
      // A parent of 0 puts the reply directly below the article. Otherwise the parent must stand
      // below the same article.
      const parent = Number(parent_id) || 0
      if (parent && !replies.some((each) => each.id === parent && each.article_id === article.id))
        throw new Refusal('回复不存在或已删除')
      // Trimming is just for the test; the text is stored as it was typed.
      if (!review_text.trim()) throw new Refusal('请输入回复内容')
      replies.push({
        id: state.newId(),
        article_id: article.id,
        parent_id: parent,
        member_id: member.id,
        time: state.now(),
        text: review_text,
        seen: false,
      })
      return new Reply(null, { msg: '回复成功' })
    },
  },
}
