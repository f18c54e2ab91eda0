import type { MchGoodsLine, MchOrderRow } from '@/shell/api/mch/order'
import { listOf } from '@/shell/utils'

/** A merchant's goods line, fit for `OrderGoodsLine`. */
export const lineOf = ({ cover_pic, name, attr, num, total_price }: Partial<MchGoodsLine>) => ({
  goods: { goods_pic: cover_pic ?? '', name: name ?? '', attr_list: attr },
  num,
  price: `￥${total_price ?? ''}`,
  total: true,
})

/** What an order is about. Those of one goods alone may have it on themselves. */
export function linesOf(row: MchOrderRow): Partial<MchGoodsLine>[] {
  const lines = listOf(row.goods_list)
  return lines.length || !row.cover_pic ? lines : [row]
}
