import type { SupplierApplication, SupplierDetails } from '../../../src/shell/api/supplier'
import type { PickupPointDetails } from '../../../src/shell/api/user/pickupPoint'
import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'
import { regions } from '../../mall/state/regions'
import type { PickupShop } from '../../mall/state/shops'

/** Somebody who wants to sell to the mall. */
export interface Supplier extends SupplierApplication {
  member_id: number
  review_status: number
}
/** Somebody who wants to run a pick-up point, or runs one. */
export interface PickupApplication {
  id: number
  member_id: number
  shop: PickupPointDetails
  waits: boolean
}

const DECIDES_AFTER = 15

/** The article that suppliers are given the address of. */
export const supplierGuide = 90

export function applyAsSupplier(state: State, member_id: number, details: SupplierDetails) {
  const { suppliers } = state.merchantOffice
  const supplier: Supplier = { ...details, member_id, review_status: 0 }
  state.merchantOffice.suppliers = [...suppliers.filter((each) => each.member_id !== member_id), supplier]
  later(state, DECIDES_AFTER, () => admitSupplier(state, supplier))
}
export function admitSupplier({ origin }: State, supplier: Supplier) {
  const url = `${origin}/#/live/article?id=${supplierGuide}`
  Object.assign(supplier, { review_status: 1, type: 1, url })
}

export function applyAsPickupPoint(state: State, member_id: number, shop: PickupPointDetails) {
  const { pickupPoints } = state.merchantOffice
  const before = pickupPoints.find((each) => each.member_id === member_id)
  const application = before ?? { id: state.newId(), member_id, shop, waits: true }
  if (!before) pickupPoints.push(application)
  Object.assign(application, { shop, waits: true })
  later(state, DECIDES_AFTER, () => openPickupPoint(state, application))
}

/** Buyers can choose the point from now on, or find it as its member has changed it. */
export function openPickupPoint(state: State, application: PickupApplication) {
  const { member_id, shop } = application
  const region = regions.find(({ district }) => district.id === Number(shop.district))!
  const onMap = Number(shop.latitude) ? shop : region
  const told: Partial<PickupShop> = {
    name: shop.name,
    mobile: shop.mobile,
    address: `${region.city.name}${region.district.name}${shop.address}`,
    longitude: Number(onMap.longitude),
    latitude: Number(onMap.latitude),
    pics: [shop.pic_url || '/pictures/house-with-garden.svg?w=750&h=420&ground=mint'],
  }
  const open = state.shops.find((each) => each.member_id === member_id)
  const id = open?.id ?? state.newId()
  if (open) Object.assign(open, told)
  else
    state.shops.push({
      ...({ ...told, id, member_id } as PickupShop),
      ...{ score: 5, business_hours: '', self_delivery: 1, waimai_delivery: 0, about: '' },
    })
  state.members.find((member) => member.id === member_id)!.is_tuanzhang = id
  application.waits = false
}
