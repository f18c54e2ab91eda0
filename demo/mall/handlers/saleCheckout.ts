/*
 * Builds the preview and submit handlers for a campaign, which differ between campaigns only in
 * `kind` and `saleIn`. Both look up the sale for the buyer; preview prices it, while submit drafts
 * one order and passes it to `made`.
 */
import type { Call } from '../answer'
import type { State } from '../state'
import type { Order } from '../state/orders'
import { checkCampaignWay } from '../state/payWays'
import { draftSaleOrder, previewSaleOrder, type Sale } from '../state/saleOrder'
import type { Buyer } from '../state/singleOrder'
import { addressFor, chosenAddress, made, type SentForm } from './checkout'

/** The checkout of a campaign that sells one goods at a time; `saleIn` looks up what a request asks for. */
export function saleCheckout(
  kind: Order['kind'],
  saleIn: (state: State, buyer: Buyer, goods_info?: string) => Sale,
) {
  function make(call: Call, sent: SentForm) {
    const { member, store_id, mall } = call
    const buyer = { member, address: chosenAddress(call, sent.address_id) }
    // Checked before the sale is looked up or drafted, so a refused way of paying costs nothing.
    checkCampaignWay(sent.payment)
    const sale = saleIn(mall.state, buyer, sent.goods_info)
    // `kind` and `store_id` come after the spread, so they win over whatever the draft holds under
    // those names.
    return made(call, [{ ...draftSaleOrder(mall.state, buyer, sale, sent), kind, store_id }])
  }

  return {
    preview({ goods_info, address_id }: { goods_info: string; address_id: string }, call: Call) {
      const { state } = call.mall
      const buyer = { member: call.member, address: addressFor(call, address_id) }
      return previewSaleOrder(state, buyer, saleIn(state, buyer, goods_info), goods_info)
    },
    submit: (sent: object, call: Call) => make(call, sent as SentForm),
  }
}
