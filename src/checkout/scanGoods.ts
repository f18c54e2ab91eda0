import { scanQRCode } from '@/checkout/scanner'
import { ApiTable } from '@/shell/api'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'

/** Lets the user scan a goods and puts one piece of it into the offline cart: true when it lies there. */
export async function scanGoods() {
  const text = await scanQRCode()
  if (text === undefined) return false
  const found = await request(
    ApiTable.cart.goods_by_no,
    { no: text.split(',')[1] },
    { loading: '正在查找商品', lost: '没有查到商品，请重试' },
  )
  if (!found) return false
  const { id: goods_id, return_str: attr } = found.data
  const added = await request(ApiTable.cart.add_cart_offline, { goods_id, attr, num: 1 })
  if (added) $toast('已加入线下购物车')
  return !!added
}
