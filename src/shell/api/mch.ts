import { get, type Numeric } from './entry'

/** A merchant near the shopper, with what makes people go there. */
export interface NearbyMch {
  id: Numeric
  name: string
  logo: string
  business_hours?: string
  /** In minutes. */
  delivery_time: Numeric
  distance?: string
  /** 1: sells takeaway, from the amount `waimai_min_price` on. */
  is_waimai?: Numeric
  waimai_min_price?: Numeric
  coupon?: { min_price: Numeric; sub_price: Numeric }[]
  goods_list?: { id: Numeric; pic_url: string; name: string; price: Numeric; original_price: Numeric }[]
}

export const mch = {
  nearby_mch: get<
    { longitude: Numeric; latitude: Numeric; limit: Numeric; goods_limit: Numeric },
    { list: NearbyMch[] }
  >('/mch/nearby-mch'),
}
