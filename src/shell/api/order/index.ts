import { get, getDone, keyed, post, type Listed, type Numeric, type PageParams, type Rows } from '../entry'
import type {
  MerchantBlock,
  OrderMade,
  OrderPreview,
  OrderRequest,
  OrderSubmitForm,
  PayData,
  PayRequest,
  PayType,
  SinglePreview,
} from '../records/checkout'
import type { Logistics, OrderDetail, OrderRow, RebateOrders, RefundRow } from '../records/orders'
import { afterSale, type OfKind, type OfOrder } from './afterSale'
import { clerk } from './clerk'

export const order = {
  ...afterSale,
  ...clerk,

  /** Prices an order request, merchant by merchant; its own answer is a request too. */
  mch_preview: post<
    {
      address_id?: Numeric
      longitude: Numeric
      latitude: Numeric
      mch_list: OrderRequest[] | MerchantBlock[]
      is_open_offline?: number
    },
    OrderPreview
  >('/order/mch-preview'),
  /** Prices one order as a whole. */
  new_submit_preview: get<
    {
      address_id: Numeric
      longitude: Numeric
      latitude: Numeric
      cart_list?: string
      cart_id_list?: unknown[]
      mch_list?: unknown[]
      goods_info?: string
      bargain_order_id?: string
      step_id?: string
    },
    SinglePreview
  >('/order/new-submit-preview'),
  new_submit: keyed(
    post<OrderSubmitForm, OrderMade>('/order/new-submit', 'order', 'cart', 'coupon', 'points'),
  ),

  /** Asks how to pay an order; paying from the balance and cash on delivery are settled by the answer. */
  pay_data: getDone<PayRequest, PayData | null>('/order/pay-data'),
  app_pay_data: getDone<PayRequest, PayData | null>('/order/app-pay-data'),
  /** The same for an order that was made earlier. */
  wxapp_pay: getDone<PayRequest, PayData | null>('/order/wxapp-pay'),

  /** `status`: -1 all, 0 to be paid, 1 to be sent, 2 on its way, 3 received, 4 after-sale. */
  list: get<
    PageParams & { status: Numeric; order_id?: Numeric },
    Rows<OrderRow | RefundRow> & { pay_type_list?: Listed<PayType> }
  >('/order/list'),
  detail: get<OfOrder, OrderDetail>('/order/detail'),
  /** Cancels an open order, and asks to cancel a paid one. */
  revoke: getDone<OfOrder>('/order/revoke', 'order', 'money', 'points', 'coupon'),
  confirm: getDone<OfOrder>('/order/confirm', 'order', 'points'),
  /** What a shop scans: for an order, or with `order_type` "verify_card" for the card that came with a sale. */
  get_qrcode: get<{ order_no: string; order_type?: 'verify_card' }, { url: string }>('/order/get-qrcode'),
  express_detail: get<OfKind, Logistics>('/order/express-detail'),

  rebate_list: get<{ page: number; status: Numeric; order_id?: Numeric }, RebateOrders>('/order/rebate-list'),
}
