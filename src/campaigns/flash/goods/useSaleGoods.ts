import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { SaleGoodsDetail } from '@/shell/api/miaosha'
import { useChanges } from '@/shell/changes'
import { seconds } from '@/shell/countdown'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useWayOut } from '@/shell/wayOut'
import { useWayHome } from '../useWayHome'

/** A goods of a flash sale, which shows the price and the sales of that. */
export function useSaleGoods(id: string) {
  const goHome = useWayHome()
  const { leave } = useWayOut()
  /** The end of the sale, in seconds of the phone's clock. */
  const until = ref(0)

  function accepted({ data }: { data: SaleGoodsDetail }) {
    const { miaosha } = data
    if (!miaosha) return
    until.value = seconds() + Number(miaosha.end_time) - Number(miaosha.now_time)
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
  return { ...record, until }
}
