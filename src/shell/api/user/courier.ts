import { get, getDone, post, postDone, type Listed, type Numeric, type PageParams, type Rows } from '../entry'
import type { Shop } from '../records/common'

/** A delivery is an order of a kind; 1 is an order of the mall. */
interface OfDelivery {
  order_id: Numeric
  delivery_type: Numeric
}

/** An order in a courier's lists. */
export interface DeliveryTask {
  id: Numeric
  order_type: Numeric
  order_no: string
  /** 0: it can't be grabbed now. */
  is_grab: Numeric
  /** When the buyer was promised to have it, and when they had it. */
  delivery_time: string
  finish_time: string
  express_price: Numeric
  /** In km: to the shop, and from there to the buyer. */
  shop_distance: Numeric
  buyer_distance: Numeric
  shop_name: string
  shop_address: string
  shop_tel: string
  /** What is to be fetched, in a few words. */
  goods_text: string
  /** The buyer. Until somebody brings the order, nobody is told the number. */
  name: string
  address: string
  mobile: string
  /** The number as it is shown. */
  mobile_simple: string
}

export interface DeliveryTasks extends Rows<DeliveryTask> {
  /** 0: on duty. */
  user: { delivery_office: Numeric }
  /** How many there are to grab, to fetch and on their way. */
  count: { qiangdan: Numeric; daiquhuo: Numeric; peisongzhong: Numeric }
}

/** One delivery as its courier sees it. Times are texts, empty until it has come so far. */
export interface DeliveryOrderInfo {
  /** 1 to be fetched, 2 on its way, 3 delivered. */
  delivery_status: Numeric
  /** In minutes. */
  binding_time: Numeric
  shop: Pick<Shop, 'name' | 'address' | 'latitude' | 'longitude' | 'mobile'>
  name: string
  address: string
  mobile: string
  latitude: Numeric
  longitude: Numeric
  /** In km, from where the courier is. */
  shop_distance: Numeric
  buyer_distance: Numeric
  goods_list: Listed<{ id: Numeric; name: string; num: Numeric; total_price: Numeric }>
  pay_price: Numeric
  express_price: Numeric
  /** What the courier earns with it; with `is_settled` 1 it is in the balance. */
  income: Numeric
  is_settled: Numeric
  order_no: string
  addtime: string
  delivery_time: string
  delivery_get_time: string
  delivery_shop_time: string
  delivery_take_time: string
  delivery_finish_time: string
}

/** Deliveries, as the courier sees them. */
export const courier = {
  /** `order_status`: 9 to be grabbed, 1 to be fetched, 2 on their way, 3 delivered. */
  get_delivery_list: post<
    PageParams & { order_status: Numeric; nowlatitude: Numeric; nowlongitude: Numeric },
    DeliveryTasks
  >('/user/get-delivery-list'),
  /** 0 goes on duty, 1 off duty. */
  delivery_user_status: getDone<{ delivery_office: 0 | 1 }>('/user/delivery-user-status', 'delivery'),
  /** `time` is now, in seconds since 1970. */
  delivery_grab: postDone<{ order_id: Numeric; order_type: Numeric; time: number }>(
    '/user/delivery-grab',
    'delivery',
    'order',
  ),
  /** The courier is in the shop and takes the goods: `status` 2. */
  delivery_take: postDone<{ oid: Numeric; status: 2; delivery_type: Numeric }>(
    '/user/delivery-take',
    'delivery',
    'order',
  ),
  delivery_detail: post<OfDelivery & { latitude: Numeric; longitude: Numeric }, DeliveryOrderInfo>(
    '/user/delivery-detail',
  ),
  /** The picture of the code by which the buyer confirms the delivery. */
  get_delivery_qrcode: get<OfDelivery, { url: string }>('/user/get-delivery-qrcode'),
  /**
   * The goods are with the buyer. Couriers say so with `type` 1 and the kind of the order; for the buyer `url` is the
   * screen to go on to.
   */
  deliver_order_confirm: getDone<
    { order_id: Numeric; delivery_type?: Numeric; type?: 1 },
    { url?: string } | null
  >('/user/deliver-order-confirm', 'delivery', 'order', 'points', 'money'),
}
