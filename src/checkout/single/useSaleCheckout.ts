/*
 * Runs the checkout for one goods of a campaign: useSingleCheckout drives it, the caller's preview
 * prices it, and the sale and campaign rules supply the amount due, the posted form and the phone
 * check. The same goods_info travels as JSON text in the request and as an object in the fallback
 * that goodsOf puts into the answer.
 */
import type { PayKind } from '@/pay/kind'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import type { OrderSubmitForm, SalePreview } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { useWayOut } from '@/shell/screens/useWayOut'
import { campaignRules } from './campaign'
import { formOf, goodsOf, salePrice } from './sale'
import { useSingleCheckout } from './useSingleCheckout'

export interface Sale {
  kind: PayKind
  /** Prices the order. */
  preview: GetEntry<
    { goods_info: string; address_id: Numeric; longitude: Numeric; latitude: Numeric },
    SalePreview
  >
  /** What the screen's address asks for; without it there is nothing to buy. */
  goods_info?: object
}

/** Checks out one goods of a campaign. `SaleCheckout` draws it. */
export function useSaleCheckout({ kind, preview, goods_info }: Sale) {
  const { leave } = useWayOut()

  // Without a `ready` of its own, submit falls back to deliveryProblem with the `delivery` rules
  // given here.
  return useSingleCheckout<ReturnType<typeof goodsOf>, OrderSubmitForm>({
    kind,
    title: '订单提交',
    delivery: { ...campaignRules.delivery, noShop: '请选择核销门店', noName: '请填写收货人' },
    async preview(address_id, options) {
      // Leaves before any request is made and gives back no answer.
      if (!goods_info) return void (await leave('数据不存在'))
      const asked = { goods_info: JSON.stringify(goods_info), address_id, longitude: '', latitude: '' }
      const answer = await request(preview, asked, options)
      return answer && { ...answer, data: goodsOf(answer.data, goods_info) }
    },
    due: salePrice,
    form: formOf,
    choose: campaignRules.choose,
  })
}
