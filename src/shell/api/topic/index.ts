import { get, getDone, getLists, type Listed, type Numeric } from '../entry'
import type { TopicRow } from '../records/page'

export interface ListedTopic extends TopicRow {
  /** How many goods it is about. */
  goods_count?: Numeric
}
export interface TopicRecord {
  id: Numeric
  title: string
  /** As it is shown. */
  addtime: string
  read_count: Numeric
  /** HTML. */
  content?: string | null
  is_favorite: Numeric
}

/** Topics, which lead to goods. */
export const topic = {
  cat_list: getLists<object, { list: Listed<{ id: Numeric; name: string }> }>('/topic/cat-list'),
  /** `type` is a category, 0 all topics, -1 the featured ones. */
  topic_list: get<{ type: Numeric; page: number }, { list: Listed<ListedTopic> }>('/topic/topic-list'),
  detail: get<{ id: Numeric }, TopicRecord>('/topic/detail'),
  /** `action` 1 adds it to the member's favourites, 0 takes it out. */
  favorite: getDone<{ topic_id: Numeric; action: 0 | 1 }>('/topic/favorite', 'favorite'),
}
