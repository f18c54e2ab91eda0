import { get, getDone, post, postDone, type Numeric } from '../entry'
import type { Address, DistrictChoice } from '../records/common'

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
  binding: string
  is_distributor: Numeric
  is_admin?: Numeric
  is_delivery?: Numeric
}

type AddressDetail = Pick<Address, 'name' | 'mobile' | 'detail' | 'longitude' | 'latitude' | 'is_default'>

export const user = {
  /** The whole user record for a login. */
  userinfo: post<{ access_token: string }, User>('/user/userinfo'),

  phone_code: getDone<{ phone: string }>('/user/phone-code'),
  bind_phone: getDone<{ phone: string; code: string }>('/user/bind-phone'),

  address_list: get<object, { list: Address[] }>('/user/address-list'),
  address_delete: getDone<{ address_id: Numeric }>('/user/address-delete', 'address'),
  address_set_default: getDone<{ address_id: Numeric }>('/user/address-set-default', 'address'),
  address_detail: get<{ id: Numeric }, AddressDetail & { district: DistrictChoice }>('/user/address-detail'),
  /** An empty `address_id` makes a new address. */
  address_save: postDone<
    AddressDetail & {
      address_id: Numeric
      province_id: Numeric
      city_id: Numeric
      district_id: Numeric
    }
  >('/user/address-save', 'address'),
  /** The region and the street of a point on the map. */
  get_area_info: get<
    { address: string; longitude: Numeric; latitude: Numeric },
    { district: DistrictChoice; detail: string }
  >('/user/get-area-info'),

  favorite_add: postDone<{ goods_id: Numeric }>('/user/favorite-add', 'favorite'),
  favorite_remove: postDone<{ goods_id: Numeric }>('/user/favorite-remove', 'favorite'),
  /** Remembers a visit to a goods (type 0) or to a merchant's shop (type 1). */
  browse: getDone<{ id: Numeric; type: 0 | 1 }>('/user/browse'),

  /** The buyer has the goods from the courier; `url` is the screen to go on to. */
  deliver_order_confirm: getDone<{ order_id: Numeric }, { url?: string } | null>(
    '/user/deliver-order-confirm',
    'order',
    'points',
  ),
}
