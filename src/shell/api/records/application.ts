import type { Listed, Numeric } from '../entry'

/** What somebody asks for who wants to open a shop in the mall. */
export interface MchApplication {
  id: Numeric
  realname: string
  tel: string
  wechat_name: string
  /** The shop. */
  name: string
  province_id: Numeric
  city_id: Numeric
  district_id: Numeric
  address: string
  mch_common_cat_id: Numeric
  service_tel: string
  /** Pictures: the business licence, and both sides of the identity card. */
  business: string
  card_front: string
  card_obverse: string

  /** 0 waits for its review, 1 passed, 2 refused; the same in words, and what the reviewer says to it. */
  review_status: Numeric | null
  status_text: string
  review_result: string

  /** What administrators read of it. */
  logo: string
  nickname: string
  city: string
  cat_name: string
  /** What else the mall wanted to know; `key` "img_upload" is a picture in `value`, or several in `list`. */
  form_data?: Listed<{ key: string; name: string; value: string; list?: string[] }>
}
