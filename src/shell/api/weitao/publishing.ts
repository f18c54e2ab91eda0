import { get, getDone, getLists, keyed, postDone, type Numeric } from '../entry'

/** What can be attached to an article; topics have no price. */
export interface Attachment {
  id: Numeric
  name: string
}
export interface AttachmentRow extends Attachment {
  pic_url: string
  price?: Numeric
}

export const publishing = {
  /** The attached topic and goods by their ids, 0 for none. */
  post_editor_info: get<
    { topic_id: Numeric; goods_id: Numeric },
    { topic?: Attachment | null; goods?: Attachment | null }
  >('/weitao/post-editor-info'),
  post_goods_search: getLists<{ keyword: string }, { list: AttachmentRow[] }>('/weitao/post-goods-search'),
  post_topic_search: getLists<{ keyword: string }, { list: AttachmentRow[] }>('/weitao/post-topic-search'),
  /** The parts of the address stand beside `code`, or without one. */
  place_of_position: getDone<
    { longitude: number; latitude: number },
    null,
    { province: string; city: string; district: string; street: string }
  >('/weitao/place-of-position'),
  post_publish: keyed(
    postDone<{
      content: string
      address_show: 0 | 1
      /** JSON texts; that of the video is empty without one. */
      video_list_url: string
      pic_list_url: string
      topic_id?: Numeric
      goods_id: Numeric
      address_latitude: Numeric
      address_longitude: Numeric
    }>('/weitao/post-publish', 'article'),
  ),
}
