/*
 * Looks up an article by its id, which arrives as text, and refuses when there is none.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Handlers } from '../answer'

export const articles: Handlers<typeof ApiTable> = {
  default: {
    article_detail({ id }, { mall }) {
      const article = mall.state.articles.find((each) => each.id === Number(id))
      if (!article) throw new Refusal('文章不存在')
      return article
    },
  },
}
