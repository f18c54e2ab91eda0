/*
 * Lists, reads, saves and deletes addresses and sets the default one. `address_detail` and
 * `get_area_info` both answer with a `district` and a `detail`, so a stored address and a point on
 * the map describe the place alike.
 */
import { get, getDone, getLists, keyed, postDone, type Listed, type Numeric } from '../entry'
import type { Address, DistrictChoice } from '../records/common'

/**
 * What reading and saving have in common; the region is left out because each carries it in its
 * own shape.
 */
type AddressDetail = Pick<Address, 'name' | 'mobile' | 'detail' | 'longitude' | 'latitude' | 'is_default'>

export const addresses = {
  address_list: getLists<object, { list: Listed<Address> }>('/user/address-list'),
  address_delete: getDone<{ address_id: Numeric }>('/user/address-delete', 'address'),
  address_set_default: getDone<{ address_id: Numeric }>('/user/address-set-default', 'address'),
  address_detail: get<{ id: Numeric }, AddressDetail & { district: DistrictChoice }>('/user/address-detail'),
  /** An empty `address_id` makes a new address. */
  address_save: keyed(
    postDone<
      AddressDetail & {
        address_id: Numeric
        /**
         * The region goes out as three ids, not as the `district` that `address_detail` returns.
         */
        province_id: Numeric
        city_id: Numeric
        district_id: Numeric
      }
    >('/user/address-save', 'address'),
  ),
  /** The region and the street of a point on the map. */
  get_area_info: get<
    { address: string; longitude: Numeric; latitude: Numeric },
    { district: DistrictChoice; detail: string }
  >('/user/get-area-info'),
}
