import { orderButtons, type OrderButton } from '@/order/orderButtons'
import type { PointsOrderRow } from '@/shell/api/records/points'
import { cents, pointsPrice } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'

const COLLECTED = 2

/**
 * What a buyer can do with a points order: as with any other, but its code waits until the goods are ready, and nobody pays
 * it on delivery.
 */
export function pointsOrderButtons(row: PointsOrderRow, mallHasComments: boolean): OrderButton[] {
  const is_offline = Number(Number(row.offline) === COLLECTED)
  const waits: Partial<Record<OrderButton, boolean>> = {
    pay: isOn(row.is_cancel),
    qrcode: !isOn(row.is_send),
  }
  return orderButtons({ ...row, is_offline, pay_type: undefined }, mallHasComments).filter(
    (button) => !waits[button],
  )
}

/** A points order as the rows of all order lists are drawn. */
export const rowOf = ({ goods, detail, ...row }: PointsOrderRow) => ({
  ...row,
  goods_list: [{ ...goods, num: detail?.num }],
})

export const lineAmount = ({ goods, price, pay_price }: PointsOrderRow) =>
  pointsPrice(goods?.integral, cents(price) > 0 ? pay_price : 0, '+￥')

/** How an order was given back. */
export const givenBack = ({ refund_type, refund_price }: PointsOrderRow) =>
  ({ 1: `退货退款：￥${refund_price}`, 2: '已换货' })[Number(refund_type)] ?? ''
