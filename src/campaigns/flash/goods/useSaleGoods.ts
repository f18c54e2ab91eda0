import { computed } from 'vue'
import { ApiTable } from '@/shell/api'
import type { SaleGoodsDetail } from '@/shell/api/miaosha'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { useWayOut } from '@/shell/screens/useWayOut'
import { useWayHome } from '../useWayHome'

export type SaleStage = 'waits' | 'runs' | 'over'

/** A goods of a flash sale, which shows the price and the sales of that. */
export function useSaleGoods(id: string) {
  const goHome = useWayHome()
  const { leave } = useWayOut()

  function accepted({ data }: { data: SaleGoodsDetail }) {
    const { miaosha } = data
    if (!miaosha?.id) return
    Object.assign(data, { price: miaosha.price, min_price: miaosha.price, sales: miaosha.sell_num })
  }
  const record = useRecordFrom(
    async (options) => {
      if (!Number(id)) return void (await leave('数据不存在'))
      return request(ApiTable.miaosha.details, { id, scene_type: 0 }, { ...options, accepted })
    },
    ({ msg }) => goHome(msg),
  )
  useChanges(['order'], record.load)
  /** Where the sale stood when the mall answered, and when that changes, in seconds of the phone's clock. */
  const stage = computed((): { name: SaleStage; until: number } => {
    const { begin_time, end_time, now_time } = record.record.value?.miaosha ?? {}
    const now = Number(now_time) || record.arrived.value
    const waits = Number(begin_time ?? 0) - now
    // A sale without an end is not over, and counts down to nothing.
    const lasts = (Number(end_time) || NaN) - now
    const name = lasts <= 0 ? 'over' : waits > 0 ? 'waits' : 'runs'
    return { name, until: record.arrived.value + (waits > 0 ? waits : lasts) }
  })
  return { ...record, stage }
}
