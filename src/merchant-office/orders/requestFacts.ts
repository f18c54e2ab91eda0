import { row, said, type MaybeRow } from '@/order/detail/rows'
import type { MchRefundDetail } from '@/shell/api/mch/order'

const amountOf = ({ refund_price }: MchRefundDetail) => row('退款金额:', `￥${refund_price ?? ''}`)

/** What a buyer's request says. */
export const requestFacts = (request: MchRefundDetail): MaybeRow[] => [
  said('退款编号:', request.order_refund_no),
  row('申请时间:', request.order_refund_time),
  row('售后类型:', request.refund_type),
  amountOf(request),
  said('收货地址:', request.address),
  said('申请说明:', request.desc),
]
/** The request about a booking is the booking itself. */
export const bookingFacts = (request: MchRefundDetail): MaybeRow[] => [
  row('订单编号:', request.order_no),
  row('售后类型:', request.refund_type),
  amountOf(request),
]
