import type { BookGoods } from '@/shell/api/book'
import type { Attr, AttrGroup } from '@/shell/api/records/common'
import type { GoodsDetail } from '@/shell/api/records/goods'
import { isOn, listOf } from '@/shell/utils'

/** Stands in for the groups of a goods that has none. */
const plainGroup: AttrGroup = {
  attr_group_name: '规格',
  attr_list: [{ attr_id: 0, attr_name: '默认', checked: true }],
}

const whole = (count: unknown) => parseInt(String(count)) || 0

/** What can be booked, as picker, share message and service desk know goods. */
export function goodsOf(goods: BookGoods, attr_group_list: AttrGroup[]): GoodsDetail {
  const { virtual_sales, is_negotiable, ...told } = goods
  const groups = listOf(attr_group_list)
  return {
    ...told,
    pic_list: listOf(goods.pic_list).map((pic_url) => ({ pic_url })),
    service_list: listOf(goods.service_list),
    sales: whole(virtual_sales) + whole(goods.sales),
    use_attr: 1,
    attr_group_list: groups.length ? groups : [plainGroup],
    // The price shows whatever this says; only what a distributor earns doesn't.
    is_negotiable: 0,
    is_share: isOn(goods.is_share) && !isOn(is_negotiable),
  }
}

/** The choice as the checkout reads it from its address. A group without an id has none there either. */
export const goodsInfo = (id: GoodsDetail['id'], attr: Attr[]) =>
  JSON.stringify([
    {
      id,
      attr: attr.map(({ attr_group_id, attr_id, attr_group_name, attr_name }) => ({
        attr_group_id,
        attr_id,
        attr_group_name,
        attr_name,
      })),
    },
  ])
