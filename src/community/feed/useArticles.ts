import { ref } from 'vue'
import type { WeitaoArticle } from '@/shell/api/weitao/articles'

/** The article of a list that the viewer shows, if it is open. `FeedArticles` draws both. */
export function useArticles() {
  const article = ref<WeitaoArticle>()
  const article_img_index = ref(0)

  function show_detail(row?: WeitaoArticle, picture = 0) {
    if (row) {
      row.head_url = row.from_user_head
      row.nickname = row.from_user_name
    }
    article.value = row
    article_img_index.value = picture
  }
  return { article, article_img_index, show_detail }
}
