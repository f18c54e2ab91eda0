import { ref } from 'vue'
import type { WeitaoArticle } from '@/shell/api/weitao/articles'
import { setFollowed, useNews } from './news'
import { toggleLike } from './toggles'

/** What can be done with the articles of a list: likes, and the viewer with its follows. `ArticleList` draws them. */
export function useArticles(rows: () => WeitaoArticle[], followed?: Parameters<typeof useNews>[1]) {
  /** What the viewer shows; it is closed without one. */
  const article = ref<WeitaoArticle>()
  const article_img_index = ref(0)

  function show_detail(row?: WeitaoArticle, picture = 0) {
    if (row) {
      row.head_url = row.from_user_head
      row.nickname = row.from_user_name
      row.is_user_liked = row.is_focus
    }
    article.value = row
    article_img_index.value = picture
  }
  const article_change = ({ from_user, is_user_liked = 0 }: WeitaoArticle) =>
    setFollowed(rows(), from_user, is_user_liked)

  useNews(rows, followed)
  return {
    article,
    article_img_index,
    show_detail,
    article_change,
    like_action: (row: WeitaoArticle) => toggleLike(row),
  }
}
