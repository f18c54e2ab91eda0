import { shallowReactive, watch } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { WeitaoArticle } from '@/shell/api/weitao/articles'
import { shownScreen, whileShown, type Screen } from '@/shell/screens/screens'
import { sameId } from '@/shell/utils'

interface Followed {
  id: Numeric
  is_user_liked: Numeric
}
/** What was liked, answered or followed on one screen, for the rows of the others. */
type News =
  | { article: Pick<WeitaoArticle, 'id' | 'is_liked' | 'like_count' | 'discuss_count'> }
  | { member: Followed; from?: Screen }

const news = shallowReactive<News[]>([])
export const tellFollow = (member: Followed, from?: Screen) => void news.push({ member, from })
export const tellArticle = ({ id, is_liked, like_count, discuss_count }: WeitaoArticle) =>
  void news.push({ article: { id, is_liked, like_count, discuss_count } })

/** An article knows two ways to say that its author is followed: as a row, and by itself. */
export function setFollowed(articles: WeitaoArticle[], id: Numeric, is_user_liked: Numeric) {
  for (const article of articles)
    if (sameId(article.from_user, id)) Object.assign(article, { is_focus: is_user_liked, is_user_liked })
}

/**
 * Hands on to the screen what has happened on others: on its return, or when the mall's answer comes later than that. A
 * follow on the screen itself is its own matter.
 */
export function useNews(articles: () => WeitaoArticle[], followed?: (member: Followed) => void) {
  let heard = news.length
  whileShown(() => {
    const here = shownScreen.value
    function hear() {
      for (const each of news.slice(heard)) {
        if ('article' in each) {
          const { id, ...latest } = each.article
          for (const article of articles()) if (sameId(article.id, id)) Object.assign(article, latest)
        } else if (each.from !== here) {
          setFollowed(articles(), each.member.id, each.member.is_user_liked)
          followed?.(each.member)
        }
      }
      heard = news.length
    }
    hear()
    return watch(() => news.length, hear)
  })
}
