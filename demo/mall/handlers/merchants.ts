/*
 * Describes merchants by their distance from a position and lists the nearest ones. The handler
 * measures and sorts, then hands each distance to nearbyMch, which other lists can call with a
 * distance of their own.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { NearbyMch } from '../../../src/shell/api/mch'
import { yuan } from '../../../src/shell/texts/money'
import type { Call, Handlers } from '../answer'
import { goodsOnSale } from '../state/goods'
import { distance, type Merchant } from '../state/merchants'

/** In minutes, for somebody so many km away. */
export const deliveryTime = (km: number) => 20 + Math.round(Math.min(km, 12) * 5)

/** A merchant with its first goods, as somebody sees it who is so many km away. */
export function nearbyMch({ mall }: Call, merchant: Merchant, km: number, goods_limit: number): NearbyMch {
  const { id, name, logo, longitude, latitude, business_hours, is_waimai, initial_delivery_amount, offers } =
    merchant
  // The delivery time grows by 5 minutes per km up to 12 km: 3 km give 35 minutes, and 12 km or
  // more give 80. The original price is sent only when it is above the current one.
  return {
    id,
    name,
    logo,
    longitude: String(longitude),
    latitude: String(latitude),
    business_hours,
    is_waimai,
    initial_delivery_amount,
    distance: km.toFixed(1),
    delivery_time: deliveryTime(km),
    coupon: offers.map(([min_price, sub_price]) => ({ min_price, sub_price })),
    goods_list: goodsOnSale(mall.state)
      .filter(({ mch_id }) => mch_id === id)
      .slice(0, goods_limit)
      .map((goods) => ({
        id: goods.id,
        name: goods.name,
        pic_url: goods.pics[0]!,
        price: yuan(goods.price),
        original_price: goods.original_price > goods.price ? yuan(goods.original_price) : undefined,
      })),
  }
}

export const merchants: Handlers<typeof ApiTable> = {
  mch: {
    nearby_mch(sent, call) {
      const here = { longitude: Number(sent.longitude), latitude: Number(sent.latitude) }
      // Sorting must come before the cut, or the nearest could be dropped. The goods are gathered
      // after it, just for the merchants that remain.
      const list = call.mall.state.merchants
        .map((merchant) => ({ merchant, km: distance(here, merchant) }))
        .sort((a, b) => a.km - b.km)
        .slice(0, Number(sent.limit))
        .map(({ merchant, km }) => nearbyMch(call, merchant, km, Number(sent.goods_limit)))
      return { list }
    },
  },
}
