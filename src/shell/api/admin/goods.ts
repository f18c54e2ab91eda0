import { get, postDone, type Numeric } from '../entry'
import type { GoodsSummary } from '../records/goods'

export interface ManagedGoods extends Pick<GoodsSummary, 'id' | 'name' | 'pic_url' | 'price'> {
  /** The stock. */
  goods_num: Numeric
}

/** The mall's own goods, as those who manage them see them. */
export const goods = {
  /** `status`: 1 on sale, 0 off the shelf. */
  list: get<
    { page: number; keyword: string; status: number },
    { list: ManagedGoods[]; pagination: { row_count: Numeric } }
  >('/admin/goods/list'),
  set_status: postDone<{ id: Numeric; status: number }>('/admin/goods/set-status', 'goods'),
  delete: postDone<{ id: Numeric }>('/admin/goods/delete', 'goods'),
}
