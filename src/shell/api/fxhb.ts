import { get, post, postDone, type Listed, type Numeric } from './entry'

/** A share of an envelope, in yuan. */
export interface EnvelopeShare {
  avatar_url: string
  nickname: string
  price: Numeric
  /** 1: nobody got more. */
  is_best: Numeric
}
export interface Envelope {
  rule: string
  share_title: string
  share_pic: string
  coupon_total_money: Numeric
  /** How many more have to join. */
  rest_user_num: Numeric
  /** In seconds. */
  rest_time?: Numeric | null
  /** `is_finish` 1: everybody has joined. */
  hongbao: { id: Numeric; is_finish?: Numeric; is_expire: Numeric }
  /** In order; a share that is still free is null. */
  hongbao_list: Listed<EnvelopeShare | null>
  is_my_hongbao: Numeric
  /** 1: the user has taken a share. */
  is_join?: Numeric
  /** What the envelope brought the user, if anything. */
  my_coupon: { money: Numeric; min_price: Numeric } | null
  goods_list: Listed<{ id: Numeric; pic_url: string; name: string; price: Numeric; original_price: Numeric }>
}
/** The user's current envelope, if it has an `id`; otherwise what there is to open. */
interface EnvelopeOffer {
  id?: Numeric | null
  coupon_total_money?: Numeric
  rule?: string
}

/** Shared red envelopes. */
export const fxhb = {
  index: get<object, EnvelopeOffer>('/fxhb/index'),
  open: post<{ form_id: string }, { id: Numeric }>('/fxhb/open', 'coupon'),
  /** A refusal with `is_redirect` leads to an envelope of one's own. */
  detail: get<{ id: Numeric }, Envelope, { is_redirect?: Numeric }>('/fxhb/detail'),
  /** `is_reload` 1: the envelope has changed. A refusal with `is_redirect` 0 leads home. */
  join: postDone<{ id: Numeric; form_id: string }, null, { is_reload?: Numeric; is_redirect?: Numeric }>(
    '/fxhb/join',
    'coupon',
  ),
}
