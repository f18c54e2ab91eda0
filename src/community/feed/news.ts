import type { Numeric } from '@/shell/api/entry'
import type { WeitaoArticle } from '@/shell/api/weitao/articles'
import { whileShown } from '@/shell/screens'
import { sameId } from '@/shell/utils'

/** What was liked, answered or followed on one screen, for the rows of the others. */
type News =
  | { article: Pick<WeitaoArticle, 'id' | 'is_liked' | 'like_count' | 'discuss_count'> }
  | { member: { id: Numeric; is_user_liked: Numeric } }

const news: News[] = []
export const tellFollow = (id: Numeric, is_user_liked: Numeric) =>
  void news.push({ member: { id, is_user_liked } })
export const tellArticle = ({ id, is_liked, like_count, discuss_count }: WeitaoArticle) =>
  void news.push({ article: { id, is_liked, like_count, discuss_count } })

/** An article knows two ways to say that its author is followed: as a row, and by itself. */
export function setFollowed(articles: WeitaoArticle[], id: Numeric, is_user_liked: Numeric) {
  for (const article of articles)
    if (sameId(article.from_user, id)) Object.assign(article, { is_focus: is_user_liked, is_user_liked })
}

/** Hands on, on each return to the screen, what has happened on others. */
export function useNews(
  articles: () => WeitaoArticle[],
  followed?: (member: { id: Numeric; is_user_liked: Numeric }) => void,
) {
  let heard = news.length
  whileShown(() => {
    for (const each of news.slice(heard)) {
      if ('member' in each) {
        setFollowed(articles(), each.member.id, each.member.is_user_liked)
        followed?.(each.member)
      } else {
        const { id, ...latest } = each.article
        for (const article of articles()) if (sameId(article.id, id)) Object.assign(article, latest)
      }
    }
    return () => void (heard = news.length)
  })
}
