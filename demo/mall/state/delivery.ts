import type { State } from '.'
import type { PickupPoint, SendType } from '../../../src/shell/api/records/checkout'
import type { Address, GeoPoint } from '../../../src/shell/api/records/common'
import { distance, type Merchant } from './merchants'

/** How the goods of the mall (0) or of a merchant reach the buyer. Amounts are in cents. */
interface Delivery {
  ways: SendType[]
  first?: SendType
  /** The parcel's fee, and the amount from which there is none. */
  fee: number
  freeFrom: number
  /** The city's courier: his fee, and the least he comes for. */
  courierFee: number
  courierFrom: number
  /** The buyer may choose among the shops. */
  choosesShop: boolean
}
const deliveries: Record<number, Delivery> = {
  0: {
    ways: ['express', 'shop', 'waimai'],
    first: 'express',
    fee: 800,
    freeFrom: 5900,
    courierFee: 600,
    courierFrom: 3900,
    choosesShop: true,
  },
  1: {
    ways: ['express', 'shop', 'waimai'],
    first: 'express',
    fee: 1000,
    freeFrom: 29900,
    courierFee: 900,
    courierFrom: 3000,
    choosesShop: true,
  },
  2: {
    ways: ['shop'],
    first: 'shop',
    fee: 1200,
    freeFrom: 19900,
    courierFee: 0,
    courierFrom: 0,
    choosesShop: false,
  },
  // Closed for stocktaking.
  3: { ways: [], fee: 1500, freeFrom: 29900, courierFee: 0, courierFrom: 0, choosesShop: false },
}
/** Other merchants send by parcel, have a courier, or do both. */
const usual: Delivery[] = (
  [['express', 'shop'], ['shop', 'waimai'], ['express', 'shop', 'waimai'], ['express']] satisfies SendType[][]
).map((ways) => ({
  ways,
  first: ways[0]!,
  fee: 600,
  freeFrom: 8800,
  courierFee: 400,
  courierFrom: 2000,
  choosesShop: false,
}))
/** Shops that members have opened send parcels, and are found for collecting. */
const FIRST_OPENED = 50_000
export const deliveryOf = (mch_id: number) =>
  deliveries[mch_id] ?? usual[mch_id > FIRST_OPENED ? 0 : mch_id % usual.length]!

/** Nobody knows the fee before there is a place to send the parcel to. */
export const parcelFee = ({ fee, freeFrom }: Delivery, amount: number, to: Address | undefined) =>
  !to || amount >= freeFrom ? 0 : fee

/** The mall's own goods don't go everywhere. */
export const isOutOfStockAt = (address?: Pick<Address, 'province'>) => address?.province === '四川省'

/** A merchant's own shops; the first is the one they suggest. */
function shopsOf({ id, name, service_tel: mobile, address, longitude, latitude }: Merchant) {
  const first = { id: id * 100 + 1, name: `${name}·总店`, mobile, address, longitude, latitude }
  if (!deliveryOf(id).choosesShop) return [first]
  const other = { name: `${name}·高铁站店`, address: '洛龙区通衢路高铁站东广场', latitude: latitude - 0.03 }
  return [first, { ...first, ...other, id: id * 100 + 2 }]
}

/** Where goods of the mall or of a merchant can be collected, the nearest first. */
export function pickupPoints({ shops, merchants }: State, mch_id: number, from: GeoPoint): PickupPoint[] {
  const merchant = merchants.find(({ id }) => id === mch_id)
  // The nearest of the mall's own, and all that members run.
  const own = shops.filter((shop) => shop.self_delivery).filter((shop, at) => at < 8 || shop.member_id)
  const points = merchant ? shopsOf(merchant) : own
  return points
    .map(({ id, name, mobile, address, longitude, latitude }) => {
      const km = distance(from, { longitude: Number(longitude), latitude: Number(latitude) })
      return {
        km,
        point: {
          ...{ id, name, mobile, address, longitude, latitude },
          distance: km < 1 ? `${Math.round(km * 1000)}m` : `${km.toFixed(1)}km`,
          is_default_shop: merchant && id === mch_id * 100 + 1 ? 1 : 0,
        },
      }
    })
    .toSorted((a, b) => a.km - b.km)
    .map(({ point }) => point)
}
