import { get, getDone, getLists, keyed, type Listed, type Numeric } from '../entry'

interface Cat {
  id: Numeric
  name: string
}
interface Video {
  id: Numeric
  title: string
  pic_url: string
  /** How many people like it. */
  good_num: Numeric
  /** 1: somebody on this phone does; the screens add it. */
  good?: 0 | 1
}
export interface GoodsVideo extends Video {
  video_url: string
  goods_list?: { id: Numeric; name: string; pic_url: string; price: Numeric }[] | null
}

/** Short videos that sell goods. Their lists name the category in two ways. */
export const vgoods = {
  /** Banners and categories come with page 0, the first one. */
  list: get<
    { cart_id: Numeric; page: number },
    { list: Video[]; banner_list?: { pic_url: string }[]; cart_list?: Cat[] }
  >('/vgoods/list'),
  /** Videos from `id` on downwards; 0 begins with the newest. */
  feed: get<{ cat_id: Numeric; id: Numeric }, { list: GoodsVideo[] }>('/vgoods/feed'),
  good: keyed(getDone<{ id: Numeric }>('/vgoods/good')),
  cat_list: getLists<object, { list: Listed<Cat> }>('/vgoods/cat-list'),
}
