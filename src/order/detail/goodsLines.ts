import type { Numeric } from '@/shell/api/entry'
import type { MsOrderDetail, OrderDetail, OrderLine, PtOrderDetail } from '@/shell/api/records/orders'
import type { Place } from '@/shell/screens/place'
import { isOn, listOf } from '@/shell/utils'
import { isAtCounter } from '../orderType'
import { amountOf } from './rows'

/** A goods line of an order's details, ready to be drawn. */
export interface GoodsLine {
  goods: Omit<OrderLine, 'goods_id' | 'price'>
  price?: string
  /** The price is that of all pieces. */
  total?: boolean
  /** Opens the goods. */
  to?: Place
  notes: string[]
  /** Opens the request for after-sale. */
  refund?: Place
}

/** What after-sale adds to a line: the way to ask for it, or that this has been done. */
function afterSale(
  { order_refund_enable, is_order_refund }: { order_refund_enable: Numeric; is_order_refund: Numeric },
  query: { id: Numeric; pageType: string },
): Pick<GoodsLine, 'notes' | 'refund'> {
  if (!isOn(order_refund_enable)) return { notes: [] }
  return isOn(is_order_refund)
    ? { notes: ['已申请售后'] }
    : { notes: [], refund: { name: 'OrderRefund', query } }
}

export const orderLines = (order: OrderDetail) =>
  listOf(order.goods_list).map((line): GoodsLine => {
    if (isAtCounter(order)) return { goods: line, notes: [] }
    const { notes, refund } = afterSale(line, { id: line.order_detail_id, pageType: 'STORE' })
    return {
      goods: line,
      price: amountOf(line.price),
      to: { name: 'GoodsDetail', query: { id: line.goods_id } },
      notes: isOn(line.is_level) && line.level_discount ? ['享受会员折扣', ...notes] : notes,
      refund,
    }
  })

export const msLines = (order: MsOrderDetail) =>
  listOf(order.goods_list).map((line): GoodsLine => ({
    goods: { ...line, attr_list: line.attr },
    price: amountOf(line.total_price, '¥ '),
    total: true,
    // The mall finds the line of a flash-sale order by the order.
    ...afterSale(line, { id: order.order_id, pageType: 'MIAOSHA' }),
  }))

/** After-sale is asked for the order as a whole; see `ptActions`. */
export const ptLines = (order: PtOrderDetail) =>
  listOf(order.goods_list).map((line): GoodsLine => ({
    goods: line,
    price: amountOf(line.total_price, '¥ '),
    total: true,
    notes: isOn(line.is_order_refund) ? ['已申请售后'] : [],
  }))
