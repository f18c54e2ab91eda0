import { computed, watch } from 'vue'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useScreen } from '@/shell/screens'
import { isOn } from '@/shell/utils'
import { useOrderChanges } from '../orderChanges'

/** The order that the screen's query names. Where its answer is lost, the screen offers to ask again, or does `whenLost`. */
export function useOrderDetail<Order>(
  entry: GetEntry<{ order_id: Numeric }, Order>,
  whenLost?: () => unknown,
) {
  const { query, setPageTitle } = useScreen()
  let order_id: Numeric = 0

  const {
    record: order,
    lost,
    load: getOrderGoodsDetailInfo,
  } = useRecord(async ({ lost }) => {
    const asked = order_id
    const gone = () => asked === order_id && (whenLost ?? lost)?.()
    const answer = await request(entry, { order_id }, { refused: 'silent', lost: gone })
    if (answer) loaded()
    return answer
  })
  const { loaded } = useOrderChanges(getOrderGoodsDetailInfo)

  function onChangeOrderDetail(id: Numeric) {
    order_id = id
    return getOrderGoodsDetailInfo()
  }

  /** None while a delivery waits for its confirmation. */
  const named = computed(() => (isOn(query.value.confirm) ? undefined : (query.value.id ?? 0)))
  watch(
    named,
    (id) => {
      order.value = undefined
      if (id !== undefined) void onChangeOrderDetail(id)
    },
    { immediate: true },
  )
  setPageTitle('订单详情')

  return { order, lost, getOrderGoodsDetailInfo }
}
