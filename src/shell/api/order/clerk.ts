import { get, getDone, type Listed, type Numeric, type Rows } from '../entry'
import type { OrderLine } from '../records/orders'

/** An order of the clerk's shop. */
export interface ClerkOrderRow {
  order_id: Numeric
  order_no: string
  /** None where the mall itself sells. */
  mch?: { name: string } | null
  /** 1 through the phone, 2 on delivery, otherwise from the balance; no codes of `order.list`. */
  pay_type: Numeric
  goods_list: Listed<Omit<OrderLine, 'price'>>
  addtime: string
  pay_price: Numeric
  /** 1: it is brought to the buyer; 0: they collect it. */
  is_delivery: Numeric
  name: string
  mobile: string
  /** The buyer's message. */
  content?: string
}
/** An order that still waits, in short. */
export interface WaitingOrder {
  order_text: string
  goods_list: Listed<{ name: string; num: Numeric }>
}

/** Orders that are collected, as the shop's clerk sees them. */
export const clerk = {
  /** `status`: 0 all, 1 to be sent, 2 on their way, 3 to be collected, 4 done. */
  clerk_list: get<
    { status?: Numeric; key?: string; order_no?: string; page: number },
    Rows<ClerkOrderRow> & { now_order?: Listed<WaitingOrder> }
  >('/order/clerk-list'),
  /** Hands out orders; the keys count the rows in which they stand. */
  clerk: getDone<Record<`order_id_arr[${number}]`, Numeric>>('/order/clerk', 'order'),
}
