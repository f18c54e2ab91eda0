import type { PayType } from '../../../src/shell/api/records/checkout'
import { Refusal } from '../answer'
import type { Goods } from './goods'
import { icon } from './icons/icon'

const ways: PayType[] = [
  { payment: 0, name: '微信支付', icon: icon('message-circle', '07c160') },
  { payment: 4, name: '支付宝支付', icon: icon('smartphone', '1677ff') },
  { payment: 3, name: '余额支付', icon: icon('wallet', 'd42d17') },
  { payment: 2, name: '货到付款', icon: icon('truck', '985a00') },
]

/** How these goods can be paid. What nobody brings can't be paid at the door. */
export const payTypesFor = (goods: Goods[]) =>
  goods.some(({ verify_card_id }) => verify_card_id) ? openPayTypes : ways
/** How an order can be paid that was left open. */
export const openPayTypes = ways.filter(({ payment }) => payment !== 2)

/** In campaigns the buyer says first whether to pay online, and then through which channel. */
export const campaignPayTypes: PayType[] = [
  { payment: 0, name: '线上支付', icon: icon('credit-card', '1677ff') },
  ...ways.filter(({ payment }) => payment === 2 || payment === 3),
]

export function checkOffered(offered: PayType[], payment: unknown) {
  if (!offered.some((type) => type.payment === Number(payment))) throw new Refusal('请选择有效的支付方式')
}
/** Paying online may be either channel. */
export const checkCampaignWay = (payment: unknown) =>
  checkOffered(campaignPayTypes, Number(payment) === 4 ? 0 : payment)
