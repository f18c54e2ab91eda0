import type { OrderSubmitForm, SalePreview } from '@/shell/api/records/checkout'
import { isEmpty, isOn, listOf } from '@/shell/utils'
import { singlePrice } from '../prices'
import type { Entered, SingleInputs } from './useSingleCheckout'

/** What one goods of a campaign costs, and how its order is posted. */

/** The preview with its goods in `list`, wherever they stood, and with what was `asked` where the mall doesn't give it back. */
export const goodsOf = (data: SalePreview, asked: object) => ({
  ...data,
  goods_info: isEmpty(data.goods_info) ? asked : data.goods_info,
  list: listOf(data.goods_list ?? data.list),
  is_coupon: isOn(listOf(data.list)[0]?.is_coupon),
})

/** In cents: coupon and points come off what a member pays. */
export const salePrice = (
  order: Pick<SalePreview, 'level_price' | 'integral' | 'express_price'>,
  { picker_coupon, points, offline }: Pick<SingleInputs, 'picker_coupon' | 'points' | 'offline'>,
) =>
  singlePrice({
    total_price: order.level_price,
    own: true,
    picker_coupon,
    integral: points ? order.integral : undefined,
    offline,
    express_price: order.express_price,
    mch_list: [],
  })

export function formOf(order: SalePreview | undefined, entered: Entered): OrderSubmitForm {
  const { offline, address, shop, name, mobile, content, picker_coupon, points, payment } = entered
  return {
    offline,
    ...(offline
      ? { address_name: name, address_mobile: mobile, shop_id: shop?.id }
      : { address_id: address?.id }),
    goods_info: order?.goods_info,
    user_coupon_id: picker_coupon?.user_coupon_id,
    content: content || undefined,
    use_integral: points ? 1 : 2,
    payment,
    order_origin: 2,
  }
}
