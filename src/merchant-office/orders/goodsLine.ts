import type { MchGoodsLine } from '@/shell/api/mch/order'

/** A merchant's goods line, fit for `OrderGoodsLine`. */
export const lineOf = ({ cover_pic, name, attr, num, total_price }: Partial<MchGoodsLine>) => ({
  goods: { goods_pic: cover_pic ?? '', name: name ?? '', attr_list: attr },
  num,
  price: `￥${total_price}`,
  total: true,
})
