/*
 * Serves the social side of the community: fans, the member's own profile, notices and private
 * chats. Rows are expected oldest first; newest turns them round and cuts a page, and latest takes
 * the last one for the summary. The three notice lists come from one factory, notices, which
 * differs just in its source and in the extra fields. Reading has a side effect: fetching notices
 * or a chat marks them as seen, which lowers the unread counts in get_message.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import type { State } from '../../mall/state'
import { articleBy, refusedLoad } from '../state/articles'
import { answerSoon, between, unreadMessages, write, type Message } from '../state/messages'
import { fansOf, likesFor, repliesTo } from '../state/notices'
import { isFollowing, memberBy, profileOf, timeBefore } from '../state/profiles'

/** A page of what stands newest last. */
const newest = <Row>(rows: Row[], page: unknown) => {
  // A missing or unreadable page counts as 1. Of 25 rows, page 3 holds the five oldest. toReversed
  // copies, so the stored order stays as it is.
  const start = (Math.max(1, Number(page) || 1) - 1) * 10
  return rows.toReversed().slice(start, start + 10)
}

/** Notices of a kind; whoever gets them has read them. */
function notices<Row extends { seen: boolean; member_id: number; time: number }, Shown>(
  of: (state: State, member_id: number) => Row[],
  shown: (state: State, row: Row) => Shown,
) {
  return ({ page }: { page: string }, { mall: { state }, member }: Call) => {
    const rows = newest(of(state, member.id), page)
    // Marks just the rows of this page, so notices on later pages still count as unread. It works
    // on the rows that `of` returns, so these must be the stored objects; with copies the count
    // would never go down.
    for (const row of rows) row.seen = true
    const list = rows.map((row) => {
      const { id, nickname } = memberBy(state, row.member_id)
      return { user_id: id, nickname, time_before: timeBefore(state, row.time), ...shown(state, row) }
    })
    return { list }
  }
}
const faceOf = (state: State, { member_id }: { member_id: number }) => memberBy(state, member_id).avatar_url

/** How many are unread, and who was the last. */
function latest(state: State, rows: { seen: boolean; member_id: number; time: number }[]) {
  // Without rows this is undefined, and so is the last that is returned, next to a count of 0. The
  // last one is given even if it has been seen.
  const last = rows.at(-1)
  return {
    count: rows.filter(({ seen }) => !seen).length,
    last: last && {
      nickname: memberBy(state, last.member_id).nickname,
      time_before: timeBefore(state, last.time),
    },
  }
}

/** The last message of each conversation, newest last. */
function conversations({ community: { messages } }: State, own: number) {
  const last = new Map<number, Message>()
  for (const message of messages) {
    // The other side of the conversation, or 0 for a message between two other people, which is
    // skipped.
    const other = message.from === own ? message.to : message.to === own ? message.from : 0
    if (!other) continue
    // A Map keeps a key where it first stood, even when its value changes. Deleting it first moves
    // the conversation to the end: messages with 95, 98 and 95 again give 98, then 95.
    last.delete(other)
    last.set(other, message)
  }
  return [...last]
}

export const people: Handlers<typeof ApiTable> = {
  weitao: {
    fans({ page, is_focus }, { mall: { state }, member }) {
      // The same table is read from either end: with is_focus 1 those whom the member follows,
      // otherwise those who follow the member.
      const followed = Number(is_focus) === 1
      const rows = state.community.follows.filter(
        ({ member_id, followed_id }) => (followed ? member_id : followed_id) === member.id,
      )
      const list = newest(rows, page).map(({ member_id, followed_id }) => {
        // The person at the far end of the row. user_id and fans_id keep their direction in both
        // lists: the followed one and the follower.
        const other = memberBy(state, followed ? followed_id : member_id)
        return {
          user_id: followed_id,
          fans_id: member_id,
          head: other.avatar_url,
          nickname: other.nickname,
          desc: profileOf(state, other.id).desc,
          is_user_liked: Number(isFollowing(state, member.id, other.id)),
        }
      })
      return { list }
    },

    // Both refusals come before the first change, so a refused form leaves nothing half saved.
    edit_user_center(sent, { mall: { state }, member }) {
      const nickname = sent.nickname.trim()
      if (!nickname) throw new Refusal('昵称不能为空')
      const { desc = '', province_name = '', city_name = '', head } = sent
      if (desc.length > 28) throw new Refusal('个性签名最多28个字')
      member.nickname = nickname
      // Any address from outside /uploads/ leaves the old picture in place, without a refusal.
      if (head.startsWith('/uploads/')) member.avatar_url = head
      // Replaces the whole profile, so a field that wasn't sent becomes empty and doesn't keep its
      // old value.
      state.community.profiles.set(member.id, { desc, province_name, city_name })
      return new Reply(null, { msg: '保存成功' })
    },

    get_message({ page }, { mall: { state }, member }) {
      // Kept in a variable because the text of the last reply is needed too. latest looks at the
      // same last row, so replies.at(-1) exists whenever answered.last does.
      const replies = repliesTo(state, member.id)
      const likes = latest(state, likesFor(state, member.id))
      const fans = latest(state, fansOf(state, member.id))
      const answered = latest(state, replies)
      return {
        like_count: { count: likes.count, like: likes.last },
        review_count: {
          count: answered.count,
          review: answered.last && { ...answered.last, review: replies.at(-1)!.text },
        },
        fans_count: { count: fans.count, fans: fans.last },
        list: newest(conversations(state, member.id), page).map(([id, { text, time }]) => {
          const other = memberBy(state, id)
          return {
            chat_id: id,
            chat_head: other.avatar_url,
            chat_name: other.nickname,
            content: text,
            unread_count: unreadMessages(state, member.id, id),
            time_before: timeBefore(state, time),
          }
        }),
      }
    },

    get_not_review: notices(repliesTo, (state, reply) => ({
      user_headimg: faceOf(state, reply),
      review: reply.text,
      content: articleBy(state, reply.article_id).content,
      article_id: reply.article_id,
    })),
    follow_notice: notices(fansOf, (state, follow) => ({ user_head: faceOf(state, follow) })),
    praise_notice: notices(likesFor, (state, like) => ({
      user_head: faceOf(state, like),
      is_review: Number(!!like.reply_id),
      review_content: state.community.replies.find(({ id }) => id === like.reply_id)?.text,
      content: articleBy(state, like.article_id).content,
      article_id: like.article_id,
    })),

    get_chat({ chat_user_id }, { mall: { state }, member }) {
      if (Number(chat_user_id) === member.id) throw refusedLoad('不能和自己聊天')
      const other = memberBy(state, chat_user_id)
      const said = between(state, member.id, other.id)
      // Only what was sent to the reader becomes seen; the reader's own messages wait until the
      // other side opens the chat. It runs before the list is built, so incoming messages already
      // go out as read.
      for (const message of said) if (message.to === member.id) message.seen = true
      return {
        user_info: { nickname: other.nickname },
        list: said.map(({ from, text, seen }) => ({
          user_id: from,
          chat_head: (from === member.id ? member : other).avatar_url,
          content: text,
          is_read: Number(seen),
        })),
      }
    },
    send_chat({ chat_user_id, send_content }, { mall: { state }, member }) {
      const other = memberBy(state, chat_user_id)
      if (other === member) throw new Refusal('不能和自己聊天')
      // Blank messages are refused before anything is written or an answer is set off.
      if (!send_content.trim()) throw new Refusal('请输入消息内容')
      write(state, member.id, other.id, send_content)
      answerSoon(state, member.id, other.id)
      return null
    },
  },
}
