import type { Shop } from '@/shell/api/records'

/** A line of an order's details: what it is, and what it says. */
export interface Row {
  label: string
  value: string
}

/** A row stands only where it has something to say. */
export const row = (shown: unknown, label: string, value: unknown): Row[] =>
  shown ? [{ label, value: String(value) }] : []
export const said = (label: string, value: unknown) => row(value, label, value)

export const shopRows = (shop: Shop) => [
  ...said('门店名称：', shop.name),
  ...said('门店电话：', shop.mobile),
  ...said('门店地址：', shop.address),
]
