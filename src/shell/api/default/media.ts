import { get, getLists, type Listed, type Numeric } from '../entry'

interface VideoRow {
  video_url: string
  pic_url: string
  title: string
  content: string
  /** What stands under the text. */
  time: string
  /** -1: of the text only the beginning is shown. */
  show?: Numeric
}

/** Videos, articles and posters. */
export const media = {
  video_list: get<{ page: number }, { list: VideoRow[] }>('/default/video-list'),
  article_list: getLists<{ cat_id: Numeric }, { list: Listed<{ id: Numeric; title: string }> }>(
    '/default/article-list',
  ),
  /** A picture with the topic and a code that leads to it; the topic is called `goods_id` here. */
  topic_poster: get<{ goods_id: Numeric }, { qrcode_pic: string }>('/default/topic-poster'),
}
