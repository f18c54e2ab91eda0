import { openGroup, stockOf } from '@/goods/sku'
import type { Numeric } from '@/shell/api/entry'
import type { AttrGroup } from '@/shell/api/records/common'

/**
 * How many can be had. A goods without any stock says nothing of a sale that has one apart: only what was chosen in full
 * can be sold out.
 */
export const leftOf = (goods: { num?: Numeric | null; attr_group_list: AttrGroup[] }) =>
  stockOf(goods) || (openGroup(goods.attr_group_list) ? Infinity : 0)
