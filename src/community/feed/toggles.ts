import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { WeitaoArticle, WeitaoReply } from '@/shell/api/weitao/articles'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'
import { shownScreen } from '@/shell/screens/screens'
import { isOn } from '@/shell/utils'
import { toggled } from './likes'
import { tellArticle, tellFollow } from './news'

/** Likes an article, or one of its replies, or no longer. */
export async function toggleLike(article: WeitaoArticle, reply?: WeitaoReply) {
  if (!(Number(article.id) > 0)) return $toast('系统错误')
  const target = reply ?? article
  const wanted = toggled(target)
  const answer = await request(
    ApiTable.weitao.like_article,
    { article_id: article.id, is_liked: wanted.is_liked, review_id: reply?.id ?? 0 },
    {
      accepted() {
        Object.assign(target, wanted)
        if (!reply) tellArticle(article)
      },
    },
  )
  if (answer?.msg) $toast(answer.msg)
}

/** Follows a member, or no longer; `followed` hears of it, and of nothing that was refused. */
export async function toggleFollow(
  id: Numeric,
  is_user_liked: Numeric | undefined,
  followed: (is_user_liked: 1 | 2) => void,
) {
  if (!(Number(id) > 0)) return void $toast('系统错误')
  const wanted = isOn(is_user_liked) ? 2 : 1
  const from = shownScreen.value
  return request(
    ApiTable.weitao.focus_user,
    { user_id: id, is_user_liked: wanted },
    {
      accepted() {
        followed(wanted)
        tellFollow({ id, is_user_liked: wanted }, from)
      },
    },
  )
}
