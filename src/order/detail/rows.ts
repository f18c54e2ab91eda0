import type { Numeric } from '@/shell/api/entry'
import type { Shop } from '@/shell/api/records/common'

/** A line of an order's details: what it is, and what it says. */
interface Row {
  label: string
  value: string
  /** The value is the address of a picture. */
  pictured?: boolean
}
/** Where a row has nothing to say, something false stands in its place, and nothing is drawn. */
export type MaybeRow = Row | false | undefined

/** A missing amount leaves its place empty. */
export const amountOf = (value?: Numeric | null, sign = '￥') => `${sign}${value ?? ''}`

export const row = (label: string, value: string): Row => ({ label, value })
export const said = (label: string, value?: string): MaybeRow => (value ? { label, value } : undefined)

export const shopRows = (shop: Shop) => [
  said('门店名称：', shop.name),
  said('门店电话：', shop.mobile),
  said('门店地址：', shop.address),
]
