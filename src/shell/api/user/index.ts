import { getDone, post, postDone, type Numeric } from '../entry'
import { addresses } from './addresses'
import { centre } from './centre'
import { courier } from './courier'
import { pickupPoint } from './pickupPoint'
import { wallet } from './wallet'

/** The signed-in user. */
export interface User {
  access_token: string
  id: Numeric
  nickname: string
  avatar_url: string
  /** The balance. */
  money: Numeric
  integral: Numeric
  /** The member level, -1 when none. */
  level: Numeric
  level_name?: string
  /** The bound mobile number, empty when none. */
  binding: Numeric
  is_distributor: Numeric
  is_admin?: Numeric
  is_delivery?: Numeric
  /** Above 0: runs a pick-up point. */
  is_tuanzhang?: Numeric
  /** 0: no anchor. */
  is_anchor?: Numeric
  /** Who brought the member to the mall, 0 for nobody; and the name. */
  parent_id?: Numeric
  parent?: string
  /** Subsidies that were not withdrawn yet. */
  subsidy?: Numeric
  /** The shop whose orders the member hands out. */
  clerk_shop_id?: Numeric
}

export const user = {
  ...addresses,
  ...centre,
  ...courier,
  ...wallet,
  ...pickupPoint,

  /** The whole user record for a login. */
  userinfo: post<{ access_token: string }, User>('/user/userinfo'),

  phone_code: getDone<{ phone: string }>('/user/phone-code'),
  bind_phone: getDone<{ phone: string; code: string }>('/user/bind-phone'),

  favorite_add: postDone<{ goods_id: Numeric }>('/user/favorite-add', 'favorite'),
  favorite_remove: postDone<{ goods_id: Numeric }>('/user/favorite-remove', 'favorite'),
  /** Remembers a visit to a goods (type 0) or to a merchant's shop (type 1). */
  browse: getDone<{ id: Numeric; type: 0 | 1 }>('/user/browse'),
}
