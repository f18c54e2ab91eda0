/*
 * Finds stores of the mall and its pickup points, by word or by distance from the shopper.
 * `pointOf` decides whether a position is known at all; without one, distances are left out and
 * the choice falls back to a fixed order. Both point lists come from `shopsFor`, and `shopRecord`
 * shapes the points for lists and details alike.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { GeoPoint, Shop } from '../../../src/shell/api/records/common'
import { Refusal, type Handlers } from '../answer'
import { pageOf } from '../paged'
import type { State } from '../state'
import { distance } from '../state/merchants'
import type { PickupShop } from '../state/shops'
import type { MallStore } from '../state/stores'

interface Sent {
  page: string
  longitude: string
  latitude: string
  keyword?: string
}

/** Where the shopper is; nobody shops at 0, 0. */
const pointOf = ({ longitude, latitude }: Pick<Sent, 'longitude' | 'latitude'>): GeoPoint | undefined =>
  Number(longitude) && Number(latitude)
    ? { longitude: Number(longitude), latitude: Number(latitude) }
    : undefined

const storeRecord = ({ id, settings }: MallStore) => ({ id, name: settings.store.name })

/** What an app is told of a point; one that is not on the map is at "0". */
const shopRecord = (shop: PickupShop, from?: GeoPoint): Shop => {
  const { id, name, mobile, address, score, pics, business_hours, self_delivery, waimai_delivery } = shop
  // Without a position `km` stays undefined, and so does the `distance` in the record.
  const km = from && distance(from, { longitude: Number(shop.longitude), latitude: Number(shop.latitude) })
  return {
    ...{ id, name, mobile, address, score, business_hours, self_delivery, waimai_delivery },
    longitude: shop.longitude || '0',
    latitude: shop.latitude || '0',
    distance: km?.toFixed(1),
    pic_url: pics[0],
  }
}

/** The points that a word finds, the nearest first; those that nobody can find on the map come last. */
function shopsFor({ shops }: State, sent: Sent) {
  // The sort uses the rounded distance: points at 1.18 and 1.23 both read "1.2", so the lower id
  // comes first.
  const from = pointOf(sent)
  // Two unmapped points give Infinity minus Infinity, which is NaN and counts as false, so the id
  // decides there too. Without a shopper's position every mapped point counts as 0.
  const far = (shop: Shop) => (Number(shop.longitude) ? Number(shop.distance ?? 0) : Infinity)
  const found = shops
    .filter(({ name, address }) => `${name} ${address}`.includes(sent.keyword ?? ''))
    .map((shop) => shopRecord(shop, from))
    .toSorted((a, b) => far(a) - far(b) || Number(a.id) - Number(b.id))
  return pageOf(found, sent.page, (shop) => shop)
}

export const stores: Handlers<typeof ApiTable> = {
  default: {
    shortest_store(sent, { mall: { state } }) {
      const from = pointOf(sent)
      // `toSorted` leaves the state's own order alone, which matters because the first store is
      // the fallback when no position is known.
      const nearest = from && state.stores.toSorted((a, b) => distance(a, from) - distance(b, from))[0]
      return { store: storeRecord(nearest ?? state.stores[0]!) }
    },
    store_list: ({ keyword }, { mall: { state } }) => ({
      list: state.stores.map(storeRecord).filter(({ name }) => name.includes(keyword)),
    }),

    pickup_list: (sent, { mall: { state } }) => shopsFor(state, sent),
    // The same search as `pickup_list`, but only the page's `list` is passed on.
    shop_list: (sent, { mall: { state } }) => ({ list: shopsFor(state, sent).list }),
    // No position is handed to `shopRecord`, so the details carry no distance.
    shop_detail({ shop_id }, { mall: { state } }) {
      const shop = state.shops.find(({ id }) => id === Number(shop_id))
      if (!shop) throw new Refusal('门店不存在或已停业')
      return { shop: { ...shopRecord(shop), pic_list: shop.pics, content: shop.about } }
    },
  },
}
