import { cartStep, getDone, getLists, keyed, post, postDone, type Listed, type Numeric } from './entry'
import type { Attr } from './records/common'

/** The chosen values as the mall takes them; the names may be missing. */
export type ChosenAttr = Pick<Attr, 'attr_group_id' | 'attr_id'> & Partial<Attr>

/** A line of a cart. */
export interface CartItem {
  cart_id: Numeric
  goods_id: Numeric
  goods_name: string
  goods_pic: string
  attr_list: Listed<Pick<Attr, 'attr_group_name' | 'attr_name'>>
  unitPrice: number
  /** Of the whole line. */
  price: number
  num: number
  /** The most that can be bought now. */
  max_num?: number | null
  /** 1: it can't be settled. */
  disabled: Numeric
  /** Set by the cart screen. */
  checked?: boolean
}
/** A merchant's lines. */
export interface CartGroup {
  id: Numeric
  name: string
  list: CartItem[]
  checked_all?: boolean
}
export interface Cart {
  /** The mall's own goods. */
  list: Listed<CartItem>
  mch_list: Listed<CartGroup>
}

interface Added {
  goods_id: Numeric
  /** The values as a list, or the text that `goods_by_no` gave for them. */
  attr: ChosenAttr[] | string
  num: number
}

export const cart = {
  list: getLists<object, Cart>('/cart/list'),
  /** Takes the lists for the whole cart, every field as it came. */
  edit: postDone<Cart>('/cart/edit', 'cart'),
  delete: cartStep(getDone<{ cart_id_list: Numeric[] }>('/cart/delete', 'cart')),
  add_cart: cartStep(keyed(postDone<Added>('/cart/add-cart', 'cart'), 'left')),
  /** Takes one piece of a goods out of the cart. */
  sub_cart: cartStep(keyed(getDone<{ goods_id: Numeric }>('/cart/sub-cart', 'cart'), 'left')),

  /** The cart that is filled in a shop, by scanning codes. */
  offline_list: getLists<object, Cart>('/cart/offline-list'),
  cart_offline_edit: postDone<Cart>('/cart/cart-offline-edit', 'cart'),
  offline_delete: cartStep(getDone<{ cart_id_list: Numeric[] }>('/cart/offline-delete', 'cart')),
  /** Finds a goods by the number that a scanned code holds. */
  goods_by_no: post<{ no?: string }, { id: Numeric; return_str: string }>('/cart/goods-by-no'),
  add_cart_offline: cartStep(keyed(postDone<Added>('/cart/add-cart-offline'), 'left')),
}
