import type { RouteLocationRaw } from 'vue-router'
import type { Numeric } from '@/shell/api/entry'
import type { MsOrderDetail, OrderAttr, OrderDetail, PtOrderDetail } from '@/shell/api/orderRecords'
import { isOn } from '@/shell/utils'
import { isAtCounter } from '../orderType'

/** A goods line of an order's details, ready to be drawn. */
export interface GoodsLine {
  pic: string
  name: string
  attrs: OrderAttr[]
  num: Numeric
  price?: string
  /** Opens the goods. */
  to?: RouteLocationRaw
  notes: string[]
  /** Opens the request for after-sale. */
  refund?: RouteLocationRaw
}

/** What after-sale adds to a line: the way to ask for it, or that this has been done. */
function afterSale(
  { order_refund_enable, is_order_refund }: { order_refund_enable: Numeric; is_order_refund: Numeric },
  query: { id: Numeric; pageType: string },
) {
  if (!isOn(order_refund_enable)) return { notes: [] }
  return isOn(is_order_refund)
    ? { notes: ['已申请售后'] }
    : { notes: [], refund: { name: 'OrderRefund', query: { ...query } } }
}

export const orderLines = (order: OrderDetail) =>
  order.goods_list.map((line): GoodsLine => {
    const shown = { pic: line.goods_pic, name: line.name, attrs: line.attr_list, num: line.num }
    if (isAtCounter(order)) return { ...shown, notes: [] }
    const { notes, refund } = afterSale(line, { id: line.order_detail_id, pageType: 'STORE' })
    return {
      ...shown,
      price: `￥${line.price}`,
      to: { name: 'GoodsDetail', query: { id: line.goods_id } },
      notes: isOn(line.is_level) && line.level_discount ? ['享受会员折扣', ...notes] : notes,
      refund,
    }
  })

export const msLines = (order: MsOrderDetail) =>
  order.goods_list.map((line): GoodsLine => ({
    pic: line.goods_pic,
    name: line.name,
    attrs: line.attr,
    num: line.num,
    price: `¥ ${line.total_price}`,
    // The mall finds the line of a flash-sale order by the order.
    ...afterSale(line, { id: order.order_id, pageType: 'MIAOSHA' }),
  }))

/** After-sale is asked for the order as a whole; see `ptActions`. */
export const ptLines = (order: PtOrderDetail) =>
  order.goods_list.map((line): GoodsLine => ({
    pic: line.goods_pic,
    name: line.name,
    attrs: line.attr_list,
    num: line.num,
    price: `¥ ${line.total_price}`,
    notes: isOn(line.is_order_refund) ? ['已申请售后'] : [],
  }))
