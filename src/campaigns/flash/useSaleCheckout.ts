import { very_mobile } from '@/checkout/multi/blocks'
import { singlePrice } from '@/checkout/prices'
import { useSingleCheckout, type Entered, type SingleInputs } from '@/checkout/single/useSingleCheckout'
import { askOnline } from '@/pay/askPayment'
import { ApiTable } from '@/shell/api'
import type { MsPreview } from '@/shell/api/miaosha'
import type { OrderSubmitForm } from '@/shell/api/records/checkout'
import { request } from '@/shell/http'
import { recordFrom } from '@/shell/jsonText'
import { useScreen } from '@/shell/screens'
import { useWayOut } from '@/shell/wayOut'
import { flashSale } from './flashSale'

/** What is to be paid, in cents: coupon and points come off what a member pays. */
export const salePrice = (
  order: Pick<MsPreview, 'level_price' | 'integral' | 'express_price'>,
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

function formOf(order: MsPreview | undefined, entered: Entered): OrderSubmitForm {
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

/** Checks out the goods that the screen's query asks for. */
export function useSaleCheckout() {
  const { query } = useScreen()
  const { leave } = useWayOut()
  const goods_info = recordFrom(query.value.goods_info)

  return useSingleCheckout<MsPreview, OrderSubmitForm>({
    kind: flashSale,
    title: '订单提交',
    delivery: { isPhone: very_mobile, noShop: '请选择核销门店' },
    async preview(address_id, options) {
      if (!goods_info) return void leave('数据不存在')
      const asked = { goods_info: JSON.stringify(goods_info), address_id, longitude: '', latitude: '' }
      return request(ApiTable.miaosha.submit_preview, asked, options)
    },
    due: salePrice,
    form: formOf,
    choose: (payment) => (payment === 0 ? askOnline() : payment),
  })
}
