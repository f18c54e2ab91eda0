import type { WechatPayData } from '../../phone'
import { get, getDone, type Numeric, type PageParams, type Rows } from '../entry'
import type { PointsOrderRow } from '../records/points'

/** What was bought with points. */
export const pointsOrders = {
  /** `status`: 0 to be paid, 1 to be sent, 2 on its way, 3 received, 4 given back. */
  list: get<PageParams & { status: Numeric; order_id?: Numeric }, Rows<PointsOrderRow>>(
    '/integral/order/list',
  ),
  revoke: getDone<{ order_id: Numeric }>('/integral/order/revoke', 'order', 'points'),
  confirm: getDone<{ order_id: Numeric }>('/integral/order/confirm', 'order'),
  /** What the money part of an open order is paid with. */
  pay_data: get<{ id: Numeric }, WechatPayData>('/integral/order/pay-data'),
  get_qrcode: get<{ order_no: string }, { url: string }>('/integral/order/get-qrcode'),
}
