/*
 * Turns the goods_info of a checkout into one goods at its sale price with the ways it can be
 * delivered, or refuses it.
 */
import { recordFrom } from '../../../src/shell/texts/jsonText'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { wantedOf } from '../../mall/state/basket'
import { deliveryOf } from '../../mall/state/delivery'
import type { Buyer } from '../../mall/state/singleOrder'
import { saleOf, salePrice } from './slots'

/** One goods at the price of the running sale, within what is left of it and the limit of an order. */
export function saleIn(state: State, { member }: Buyer, goods_info?: string) {
  // Unreadable goods_info leaves the three fields undefined, and wantedOf has to deal with them.
  const { goods_id, attr, num } = recordFrom(goods_info) ?? {}
  const wanted = wantedOf(state, member, { goods_id, attr, num })
  const { running, left, buy_max } = saleOf(state, wanted.goods)
  if (!running) throw new Refusal('秒杀还没有开始，请稍后再来')
  if (!left) throw new Refusal('来晚了，已经抢光了')
  // A buy_max of 0 means no limit, hence the first test; what is left of the sale still binds.
  if (buy_max && wanted.num > buy_max) throw new Refusal(`一单限购${buy_max}${wanted.goods.unit}`)
  if (wanted.num > left) throw new Refusal(`只剩${left}${wanted.goods.unit}了`)
  // The price comes from the chosen combination, not from the goods, as combinations may differ.
  return {
    wanted: { ...wanted, price: salePrice(wanted.combination) },
    ways: deliveryOf(wanted.goods.mch_id).ways.filter((way) => way !== 'waimai'),
  }
}
