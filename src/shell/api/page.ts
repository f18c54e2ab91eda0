import type { CouponTemplate } from './records'

/** A page that the mall's staff arranged on the server. */
export interface PageRecord {
  title?: string
  /** Drawn block by block. */
  template?: { type: string; param: unknown }[]
  coupon_list?: CouponTemplate[]
}
