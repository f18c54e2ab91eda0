import { get, postDone, type Listed, type Numeric } from '../entry'

/** What a buyer wrote, as those who manage the mall read it. */
export interface AdminCommentRecord {
  id: Numeric
  goods_name: string
  goods_pic: string
  /** Who wrote it. */
  nickname: string
  /** 3 good, 2 neutral, 1 bad. */
  score: Numeric
  content: string
  pic_list: Listed<string>
  is_hide: Numeric
  is_reply: Numeric
  reply_content?: string
}
/** Of goods that merchants sell. */
interface OfMerchants {
  is_mch?: 1
}

export const comment = {
  list: get<
    { page: number; score: number; is_reply: number } & OfMerchants,
    {
      list: Pick<AdminCommentRecord, 'id' | 'goods_name' | 'goods_pic' | 'nickname' | 'content' | 'is_hide'>[]
    }
  >('/admin/comment/list'),
  hide: postDone<{ id: Numeric; is_hide: number } & OfMerchants>('/admin/comment/hide', 'review'),
  detail: get<{ id: Numeric }, { list: AdminCommentRecord }>('/admin/comment/detail'),
  reply: postDone<{ id: Numeric; reply_content: string }>('/admin/comment/reply', 'review'),
}
