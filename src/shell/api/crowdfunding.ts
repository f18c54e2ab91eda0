import {
  get,
  getDone,
  getLists,
  keyed,
  post,
  type Listed,
  type Numeric,
  type PageParams,
  type Rows,
} from './entry'
import type {
  OrderMade,
  OrderSubmitForm,
  PayData,
  PayRequest,
  PayType,
  SalePreview,
} from './records/checkout'
import type { AttrGroup, Mch } from './records/common'
import type { Logistics, OrderLine } from './records/orders'

/** How far a project has come. Amounts are in yuan. */
interface ProjectFigures {
  /** How many support it, and with how much in all. */
  people_num: Numeric
  had_crowdfund_price: Numeric
  /** The same share, but 100 at most. */
  progress?: Numeric
}
export interface ProjectRow extends ProjectFigures {
  id: Numeric
  name: string
  cover_pic: string
  price: Numeric
  /** The share of the goal that has been reached. */
  percentage: Numeric
}
export interface CrowdfundProject extends ProjectFigures {
  /** Also the id of the goods that is ordered. */
  id: Numeric
  name: string
  /** Both in seconds, by the mall's clock. */
  crowdfund?: { now_time: Numeric; end_time: Numeric } | null
  /** Who runs it, 0 for the mall itself. */
  mch_id?: Numeric
  mch?: Pick<Mch, 'name' | 'logo' | 'address'> | null
  pic_list?: Listed<{ pic_url: string }>
  detail: string
  favorite_num: Numeric
  attr_group_list: AttrGroup[]
}

export interface CrowdfundOrderRow {
  order_id: Numeric
  order_no: string
  status_text: string
  addtime: string
  /** There is one. */
  goods_list: Listed<Omit<OrderLine, 'name'> & { goods_name: string }>
  total_price: Numeric
  /** The code of the way of paying. */
  pay_type?: Numeric
  /** How it can be paid while it is open. */
  pay_type_list?: Listed<PayType>
  is_pay?: Numeric
  is_cancel?: Numeric
  is_send: Numeric
  is_confirm: Numeric
  /** The carrier, once there is a parcel to follow. */
  express?: string
}

/** Projects that are made if enough people join. */
export const crowdfunding = {
  list: getLists<object, { list: Listed<ProjectRow> }>('/crowdfunding/list'),
  detail: get<{ id: Numeric }, CrowdfundProject>('/crowdfunding/detail'),
  /** What a single value of a specification costs. */
  crowdfunding_attr: get<
    { goods_id: Numeric; attr_list: Numeric[]; number: number; type: 'cf' },
    { price: Numeric }
  >('/crowdfunding/attr'),

  crowdfunding_order_preview: get<
    { goods_info: string; address_id: Numeric; longitude: Numeric; latitude: Numeric },
    SalePreview
  >('/crowdfunding/order-preview'),
  submit: keyed(post<OrderSubmitForm, OrderMade>('/crowdfunding/submit', 'order', 'coupon', 'points')),
  /** Settles what is paid from the balance or on delivery. */
  pay_data: getDone<PayRequest, PayData | null>('/crowdfunding/pay-data'),
  app_pay_data: getDone<PayRequest, PayData | null>('/crowdfunding/app-pay-data'),

  /** `status`: -1 all, 0 to be paid, 1 the project still runs, 2 it succeeded, 3 it failed. */
  crowdfunding_order_list: get<PageParams & { status: Numeric }, Rows<CrowdfundOrderRow>>(
    '/crowdfunding/order-list',
  ),
  order_confirm: getDone<{ order_id: Numeric }>('/crowdfunding/order-confirm', 'order', 'points'),
  express_detail: get<{ order_id: Numeric; type: 'mall' | 'IN' }, Logistics>('/crowdfunding/express-detail'),
}
