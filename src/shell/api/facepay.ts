import { get, type Listed, type Numeric } from './entry'
import type { PayType, UserCoupon } from './records/checkout'
import type { Mch } from './records/common'

/** A way of paying there is known by its name; with a name of its own it needs the code, too. */
export type CounterWay = Pick<PayType, 'name'> & Partial<PayType>

/** Paying an amount at a shop's counter. */
export const facepay = {
  mch: get<{ mch_id: Numeric }, { mch: Mch }>('/facepay/mch'),
  /** What counts for an amount; `goods_id` is the goods that stands for such a payment. */
  get_coupon: get<
    { price: Numeric; mch_id: Numeric },
    { pay_type_list: Listed<CounterWay>; coupon_list?: Listed<UserCoupon>; goods_id: Numeric }
  >('/facepay/get-coupon'),
  /** The picture of a code that opens the payment; `price` 0 leaves the amount to the buyer. */
  qrcode: get<{ price: Numeric; mch_id?: Numeric }, { qrcode: string }>('/facepay/qrcode'),
}
