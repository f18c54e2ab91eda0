import type { Numeric } from '@/shell/api/entry'
import type { CustomForm } from '@/shell/api/records/checkout'
import type { Address } from '@/shell/api/records/common'
import { listOf } from '@/shell/utils'

/** What tells an order from another one of the same goods: where it goes, and what the buyer wrote. */
interface Delivery {
  /** Collected in a shop. */
  offline?: number
  shop?: { id?: Numeric } | null
  name?: string
  mobile?: string
  content?: string
  form?: CustomForm | null
}

/** Counts as it reads: it may have been edited under its old id. */
export const addressFields = (address?: Address | null) =>
  address && [address.name, address.mobile, address.province, address.city, address.district, address.detail]

/** Only what counts for the chosen way: a name that was filled in beforehand says nothing of a parcel. */
export const decidedOf = ({ offline, shop, name, mobile, content = '', form }: Delivery) => ({
  collected: offline ? [shop?.id, name, mobile] : null,
  content,
  form: listOf(form?.list).map(({ default: value, default_list }) => [value, default_list]),
})
