import { computed } from 'vue'
import { ApiTable } from '@/shell/api'
import type { SaleGoodsDetail } from '@/shell/api/miaosha'
import { useChanges } from '@/shell/changes'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useWayOut } from '@/shell/wayOut'
import { useWayHome } from '../useWayHome'

/** A goods of a flash sale, which shows the price and the sales of that. */
export function useSaleGoods(id: string) {
  const goHome = useWayHome()
  const { leave } = useWayOut()

  function accepted({ data }: { data: SaleGoodsDetail }) {
    const { miaosha } = data
    if (!miaosha) return
    Object.assign(data, { min_price: miaosha.price, sales: miaosha.sell_num })
  }
  const record = useRecord(async (options) => {
    if (!Number(id)) return void (await leave('数据不存在'))
    return request(
      ApiTable.miaosha.details,
      { id, scene_type: 0 },
      { ...options, accepted, refused: ({ msg }) => goHome(msg) },
    )
  })
  useChanges(['order'], record.load)
  /** How long the sale lasted when the mall answered, and its end, in seconds of the phone's clock. */
  const lasts = computed(() => {
    const { end_time = 0, now_time = 0 } = record.record.value?.miaosha ?? {}
    return Number(end_time) - Number(now_time)
  })
  const until = computed(() => record.arrived.value + lasts.value)
  return { ...record, isOver: computed(() => lasts.value <= 0), until }
}
