import { get, type Listed, type Numeric } from '../entry'
import { apply } from './apply'
import { cash } from './cash'
import { goods } from './goods'
import { order } from './order'
import { setting } from './setting'
import { shop } from './shop'

/** A merchant near the shopper, with what makes people go there. */
export interface NearbyMch {
  id: Numeric
  name: string
  logo: string
  business_hours?: string
  /** In minutes. */
  delivery_time: Numeric
  /** In km. Search tells it also for a merchant without a position, whose `longitude` and `latitude` are "0". */
  distance?: Numeric
  longitude?: string
  latitude?: string
  /** 1: sells takeaway, from the amount `initial_delivery_amount` on. */
  is_waimai?: Numeric
  initial_delivery_amount?: Numeric
  coupon?: Listed<{ min_price: Numeric; sub_price: Numeric }>
  goods_list?: Listed<{
    id: Numeric
    pic_url: string
    name: string
    price: Numeric
    original_price?: Numeric
  }>
}

export const mch = {
  ...shop,
  apply,
  setting,
  cash,
  goods,
  order,

  nearby_mch: get<
    { longitude: Numeric; latitude: Numeric; limit: Numeric; goods_limit: Numeric },
    { list: Listed<NearbyMch> }
  >('/mch/nearby-mch'),
}
