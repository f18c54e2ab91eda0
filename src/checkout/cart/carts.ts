import { ApiTable } from '@/shell/api'

const { cart } = ApiTable

/** The mall keeps two carts for a user, and one screen shows both. */
export interface CartKind {
  title: string
  list: typeof cart.list
  edit: typeof cart.edit
  delete: typeof cart.delete
  /** The checkout that takes its lines. */
  checkout: 'OrderSubmit' | 'OfflineOrderSubmit'
}

export const onlineCart: CartKind = {
  title: '购物车',
  list: cart.list,
  edit: cart.edit,
  delete: cart.delete,
  checkout: 'OrderSubmit',
}

/** Filled in a shop, by scanning what lies on the shelves. */
export const offlineCart: CartKind = {
  title: '线下购物车',
  list: cart.offline_list,
  edit: cart.cart_offline_edit,
  delete: cart.offline_delete,
  checkout: 'OfflineOrderSubmit',
}
