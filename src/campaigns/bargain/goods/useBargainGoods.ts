import { computed, shallowRef, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { OwnBargain } from '@/shell/api/bargain'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { whileShown } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { useSeconds } from '@/shell/texts/ticker'
import { listOf } from '@/shell/utils'

/** A goods to bargain for, with what the member has begun. Its cuts come page by page, one a second. */
export function useBargainGoods(goods_id: string) {
  const { leave } = useWayOut()
  const { record, arrived, lost, load } = useRecordFrom(async (options) => {
    if (!Number(goods_id)) return void (await leave('数据不存在'))
    return request(ApiTable.bargain.goods, { goods_id, page: 1 }, options)
  })
  useChanges(['bargain', 'order'], load)

  const goods = computed(() => record.value?.goods)
  /** When the time for cutting ends, and when it begins, in seconds of the phone's clock; NaN where nobody says. */
  const ends = computed(() => arrived.value + Number(goods.value?.reset_time ?? NaN))
  const opens = computed(() => arrived.value + Number(goods.value?.foreshow_time))

  const bargain_info = shallowRef<OwnBargain>()
  let p = 1
  let is_loading = false
  /** Nothing more is asked: there are no further cuts, or a page of them failed. */
  let complete = false
  let failed = false
  watch(record, (loaded) => {
    const own = loaded?.bargain_info
    bargain_info.value = own?.order_id ? { ...own, bargain_info: listOf(own.bargain_info) } : undefined
    p = 1
    complete = false
  })

  async function loadData() {
    const own = bargain_info.value
    if (!own || complete || failed || is_loading) return
    is_loading = true
    const answer = await request(ApiTable.bargain.goods_user, { goods_id, page: p + 1 }, { loading: false })
    is_loading = false
    // What has been loaded anew meanwhile begins with its first page again.
    if (own !== bargain_info.value) return
    failed = !answer
    if (!answer) return
    const { bargain_info: next } = answer.data
    const cuts = listOf(next?.bargain_info)
    complete = !cuts.length
    bargain_info.value = { ...own, ...next, bargain_info: [...own.bargain_info, ...cuts] }
    p++
  }
  useSeconds(loadData)
  // Who comes back may find the rest.
  whileShown(() => () => (failed = false))

  return { record, lost, load, goods, ends, opens, bargain_info }
}
