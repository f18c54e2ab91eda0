/*
 * Feeds the shared single checkout with what is special to a flash sale: its kind, its preview
 * request, its price and its form. The goods come from the screen's query and are read once, when
 * the checkout is set up.
 */
import { very_mobile } from '@/checkout/multi/blocks'
import { useSingleCheckout } from '@/checkout/single/useSingleCheckout'
import { askOnline } from '@/pay/askPayment'
import { ApiTable } from '@/shell/api'
import type { MsPreview } from '@/shell/api/miaosha'
import type { OrderSubmitForm } from '@/shell/api/records/checkout'
import { request } from '@/shell/http'
import { recordFrom } from '@/shell/jsonText'
import { useScreen } from '@/shell/screens'
import { useWayOut } from '@/shell/wayOut'
import { flashSale } from './flashSale'
import { formOf, salePrice } from './saleOrder'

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
      // Without readable goods the screen is left and no preview is requested.
      if (!goods_info) return void leave('数据不存在')
      const asked = { goods_info: JSON.stringify(goods_info), address_id, longitude: '', latitude: '' }
      return request(ApiTable.miaosha.submit_preview, asked, options)
    },
    due: salePrice,
    form: formOf,
    // Only the number 0 leads to the question how to pay online; any other choice passes through
    // unchanged.
    choose: (payment) => (payment === 0 ? askOnline() : payment),
  })
}
