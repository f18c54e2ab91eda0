import type { MerchantBlock, SendType } from '@/shell/api/records/checkout'
import { cents, numberOf } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'

/** How the goods of a block reach the buyer. */

export const wayTexts: Record<SendType, string> = {
  express: '快递配送',
  shop: '到店自提',
  waimai: '同城配送',
}

/** The mall's own goods name their ways; a merchant has a switch for each. */
const namedWays = (block: MerchantBlock): SendType[] | undefined => {
  if (!Number(block.mch_id)) return Array.isArray(block.send_type) ? block.send_type : undefined
  const { express_delivery, self_delivery, waimai_delivery } = block
  const switches = { express: express_delivery, shop: self_delivery, waimai: waimai_delivery }
  return (Object.keys(switches) as SendType[]).filter((way) => isOn(switches[way]))
}

/** The ways to choose from. None and undefined differ: undefined leaves nothing to choose. */
export const waysOf = (block: MerchantBlock) =>
  namedWays(block)?.filter((way) => way !== 'waimai' || isOn(block.waimai_delivery))

export const wayOf = ({ offline, waimai }: MerchantBlock): SendType =>
  offline ? 'shop' : waimai ? 'waimai' : 'express'

/** Sets the way and the fee that goes with it. A courier without a fee costs what the parcel would. */
export function setWay(block: MerchantBlock, way: SendType) {
  block.express_price_old ??= block.express_price
  block.express_price =
    way === 'waimai' && cents(block.waimai_delivery_cost)
      ? numberOf(block.waimai_delivery_cost)
      : block.express_price_old
  block.offline = way === 'shop' ? 1 : 0
  block.waimai = way === 'waimai' ? 1 : 0
}

/** The way that was set for a block, if one was. */
export const chosenWay = (block: MerchantBlock) =>
  block.express_price_old === undefined ? undefined : wayOf(block)

/** Why the courier doesn't come for so little; empty when he does. */
export const courierProblem = ({ level_price, waimai_min_price }: MerchantBlock) =>
  cents(level_price) < cents(waimai_min_price) ? `订单需要满${waimai_min_price}元，才能使用同城配送` : ''

const isContactGiven = ({ offline_name, offline_mobile }: MerchantBlock) => !!offline_name && !!offline_mobile

/** What is missing before a block can be delivered or collected; empty when nothing is. */
export function wayProblem(block: MerchantBlock) {
  const own = !Number(block.mch_id)
  const ways = namedWays(block)
  const courierOnly = !own && ways?.length === 1 && ways[0] === 'waimai'
  const tooLittle = (block.waimai || courierOnly) && courierProblem(block)
  if (tooLittle) return tooLittle

  if (!ways || ways.includes('express')) return ''
  if (!ways.length) return own ? '请完善配送信息' : '该商家暂无可用的配送方式'
  if (block.waimai && ways.includes('waimai')) return ''
  if (ways.length === 2) return block.offline && (own || isContactGiven(block)) ? '' : '请选择配送方式'
  return ways[0] === 'shop' && block.offline && isContactGiven(block) ? '' : '请完善配送信息'
}
