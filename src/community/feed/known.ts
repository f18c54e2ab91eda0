import { reactive } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { WeitaoArticle } from '@/shell/api/weitao/articles'
import { useStore } from '@/shell/store'
import { isOn, listOf } from '@/shell/utils'
import { isId } from '../ids'

/**
 * What the community's screens know of articles and follows. Each is there once: what an answer of the mall tells, or the
 * member does, stands on all screens.
 */
const articles = new Map<string, WeitaoArticle>()
const follows = reactive(new Map<string, Numeric>())

/** An answer that comes no later than this after a step, in ms, may be older than the step. */
const LATE = 15_000
const steps = new Map<string, number>()
const stepOf = (what: string, id: Numeric) => `${useStore().user?.access_token} ${what} ${id}`
const hasJustChanged = (what: string, id: Numeric) => Date.now() - (steps.get(stepOf(what, id)) ?? 0) < LATE

export const isFollowed = (id: Numeric) => isOn(follows.get(String(id)))
/** Takes in what an answer says of a follow. */
export function knowFollow(id: Numeric, is_user_liked: Numeric = 0) {
  if (!hasJustChanged('follow', id)) follows.set(String(id), is_user_liked)
}
/** The member has followed somebody, or does so no longer. */
export function setFollowed(id: Numeric, is_user_liked: 1 | 2) {
  steps.set(stepOf('follow', id), Date.now())
  follows.set(String(id), is_user_liked)
}

/** Takes in an article of an answer, and gives the one that all screens show. */
export function known<Article extends WeitaoArticle>(told: Article) {
  const row = { ...told, image_content: listOf(told.image_content) }
  // A row has another name for it than the article by itself.
  knowFollow(row.from_user, row.is_focus ?? row.is_user_liked)
  if (!isId(row.id)) return row
  const id = String(row.id)
  const article = articles.get(id) ?? reactive(row)
  articles.set(id, article)
  const { is_liked, like_count } = article
  return Object.assign(article, row, hasJustChanged('like', id) && { is_liked, like_count }) as Article
}
export function setLiked(article: WeitaoArticle, liked: Pick<WeitaoArticle, 'is_liked' | 'like_count'>) {
  steps.set(stepOf('like', article.id), Date.now())
  Object.assign(article, liked)
}
