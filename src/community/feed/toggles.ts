import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { WeitaoArticle, WeitaoReply } from '@/shell/api/weitao/articles'
import { request } from '@/shell/asking/request'
import { afterQuickTap } from '@/shell/buttons/once'
import { $toast } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { isId } from '../ids'
import { isFollowed, setFollowed, setLiked } from './known'
import { toggled } from './likes'

const locked = new Set<string>()
/** The second of two quick taps on a screen doesn't take back what the first one did. */
async function toggle<Answer>(of: string, step: () => Promise<Answer>) {
  const what = `${shownScreen.value?.key} ${of}`
  if (locked.has(what)) return
  locked.add(what)
  const quick = afterQuickTap()
  try {
    const answer = await step()
    if (answer) await quick
    return answer
  } finally {
    locked.delete(what)
  }
}

/** Likes an article, or one of its replies, or no longer. */
export async function like_action(article: WeitaoArticle, reply?: WeitaoReply) {
  if (!isId(article.id)) return $toast('系统错误')
  const review_id = reply?.id ?? 0
  await toggle(`like ${article.id} ${review_id}`, async () => {
    const liked = toggled(reply ?? article)
    const answer = await request(
      ApiTable.weitao.like_article,
      { article_id: article.id, is_liked: liked.is_liked, review_id },
      { accepted: () => (reply ? Object.assign(reply, liked) : setLiked(article, liked)) },
    )
    if (answer?.msg) $toast(answer.msg)
    return answer
  })
}

/** Follows a member, or no longer. Gives the answer once the button may be another one. */
export async function focus_action(id: Numeric) {
  if (!isId(id)) return void $toast('系统错误')
  return toggle(`follow ${id}`, () => {
    const is_user_liked = isFollowed(id) ? 2 : 1
    return request(
      ApiTable.weitao.focus_user,
      { user_id: id, is_user_liked },
      { accepted: () => setFollowed(id, is_user_liked) },
    )
  })
}
