/*
 * Turns a priced mall order and what the buyer entered into the body that is posted. The delivery
 * must have been checked before, because shop and address are read without a fallback.
 */
import type { MerchantShare, OrderSubmitForm, SinglePreview } from '@/shell/api/records/checkout'
import { isEmpty, mobileDigits } from '@/shell/utils'
import type { Entered } from './useSingleCheckout'

export const games = ['pond', 'scratch', 'lottery', 'step'] as const
export type Game = (typeof games)[number]

const shareOf = ({ id, cart_id_list, content }: MerchantShare) => ({
  id,
  cart_id_list,
  ...(content && { content }),
})

/** Merchants' goods travel as the cart lines that they are; empty when there are none. */
function sharesOf(shares: MerchantShare[]) {
  // A share without cart_id_list is left out, so the result can be '' although the order has
  // merchants.
  const sent = shares.filter(({ cart_id_list }) => cart_id_list).map(shareOf)
  return sent.length ? sent : ''
}

export function submitForm(
  order: SinglePreview,
  inputs: Entered,
  ids: Record<`${Game}_id`, string | false>,
): OrderSubmitForm {
  const { offline, address, shop, name, mobile, form, picker_coupon, payment } = inputs
  const [only, more] = order.mch_list
  // With no goods of its own and exactly one merchant, the order takes that merchant's remark, or
  // '' without one. With a second merchant `more` is set and inputs.content counts.
  const content = !order.list.length && only && !more ? (only.content ?? '') : inputs.content || undefined
  return {
    ...(offline && { address_name: name, address_mobile: mobileDigits(mobile), shop_id: shop!.id! }),
    // Merchants send their parcels all the same.
    ...((!offline || only) && { address_id: address!.id }),
    offline,
    form,
    cart_id_list: isEmpty(order.cart_id_list) ? [] : order.cart_id_list,
    mch_list: only && sharesOf(order.mch_list),
    goods_info: order.goods_info ?? {},
    user_coupon_id: picker_coupon?.user_coupon_id,
    content,
    cart_list: isEmpty(order.cart_list) ? [] : order.cart_list,
    use_integral: 1,
    payment,
    ...ids,
  }
}
