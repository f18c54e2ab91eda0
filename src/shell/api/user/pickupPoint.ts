import { getDone, keyed, postDone, type Numeric } from '../entry'
import type { DistrictChoice } from '../records/common'

/** A pick-up point as its member describes it; the three regions are ids. */
export interface PickupPointDetails {
  name: string
  mobile: string
  province: Numeric
  city: Numeric
  district: Numeric
  address: string
  /** The logo, large and small. */
  pic_url: string
  cover_url: string
  latitude: Numeric
  longitude: Numeric
}
export interface PickupPointApplication {
  /** Sent as `shop_id`. */
  id: Numeric
  shop: PickupPointDetails
  district?: DistrictChoice
}

/** Becoming a pick-up point. */
export const pickupPoint = {
  /**
   * The code says how the application stands: 0 there is none, 1 it waits, 2 it can be sent anew. Only with an
   * application is a code other than 0 no refusal.
   */
  shop_apply_info: getDone<object, PickupPointApplication | null, { district?: DistrictChoice }>(
    '/user/shop-apply-info',
  ),
  shop_apply: keyed(postDone<PickupPointDetails & { shop_id: Numeric }>('/user/shop-apply', 'application')),
}
