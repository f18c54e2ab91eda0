import type {
  CustomForm,
  MerchantShare,
  OrderSubmitForm,
  PickupPoint,
  SinglePreview,
  UserCoupon,
} from '@/shell/api/records/checkout'
import type { Address } from '@/shell/api/records/common'
import { isMobile, mobileDigits } from '@/shell/utils'

export const games = ['pond', 'scratch', 'lottery', 'step'] as const
export type Game = (typeof games)[number]

/** What the buyer has entered, and where it goes. */
export interface SingleInputs {
  /** 1: collected in a shop. */
  offline: number
  address: Address | null
  shop?: PickupPoint | null
  name: string
  mobile: string
  content: string
  form: CustomForm
  picker_coupon?: UserCoupon
  payment: number
}

/** The first thing that is missing about the delivery, in words. */
export function deliveryProblem({ offline, address, shop, name, mobile }: SingleInputs, parcels = false) {
  if ((!offline || parcels) && !address?.id) return '请选择收货地址'
  if (!offline) return ''
  if (!shop?.id) return '请选择门店'
  if (!name) return '请输入联系人'
  if (!mobile) return '请输入联系电话'
  return isMobile(mobileDigits(mobile)) ? '' : '手机号格式不正确'
}

const shareOf = ({ id, cart_id_list, content }: MerchantShare) => ({
  id,
  cart_id_list,
  ...(content && { content }),
})

/** Merchants' goods travel as the cart lines that they are; empty when there are none. */
function sharesOf(shares: MerchantShare[]) {
  const sent = shares.filter(({ cart_id_list }) => cart_id_list).map(shareOf)
  return sent.length ? sent : ''
}

export function submitForm(
  order: SinglePreview,
  inputs: SingleInputs,
  ids: Record<`${Game}_id`, string | false>,
): OrderSubmitForm {
  const { offline, address, shop, name, mobile, form, picker_coupon, payment } = inputs
  const [only, more] = order.mch_list
  const content = !order.list.length && only && !more ? (only.content ?? '') : inputs.content || undefined
  return {
    ...(offline && { address_name: name, address_mobile: mobileDigits(mobile), shop_id: shop!.id }),
    // Merchants send their parcels all the same.
    ...((!offline || only) && { address_id: address!.id }),
    offline,
    form,
    cart_id_list: order.cart_id_list ?? [],
    mch_list: only && sharesOf(order.mch_list),
    goods_info: order.goods_info ?? {},
    user_coupon_id: picker_coupon?.user_coupon_id,
    content,
    cart_list: order.cart_list ?? [],
    use_integral: 1,
    payment,
    ...ids,
  }
}
