import { computed, watch } from 'vue'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import { useChanges } from '@/shell/changes'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useScreen } from '@/shell/screens'
import { isOn } from '@/shell/utils'

/** The order that the screen's query names. Where its answer is lost, the screen offers to ask again, or does `whenLost`. */
export function useOrderDetail<Order>(
  entry: GetEntry<{ order_id: Numeric }, Order>,
  whenLost?: () => unknown,
) {
  const { query, setPageTitle } = useScreen()
  /** None while a delivery waits for its confirmation. */
  const order_id = computed(() => (isOn(query.value.confirm) ? undefined : (query.value.id ?? 0)))

  const {
    record: order,
    lost,
    load: getOrderGoodsDetailInfo,
  } = useRecord(
    (options) => request(entry, { order_id: order_id.value ?? 0 }, { ...options, lost: whenLost }),
    'tell',
  )
  useChanges(['order'], () => order_id.value !== undefined && getOrderGoodsDetailInfo())
  watch(
    order_id,
    (id) => {
      order.value = undefined
      if (id !== undefined) void getOrderGoodsDetailInfo()
    },
    { immediate: true },
  )
  setPageTitle('订单详情')

  return { order, lost, getOrderGoodsDetailInfo }
}
