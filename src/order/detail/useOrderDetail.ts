import { computed, shallowRef, watch } from 'vue'
import type { Answer, GetEntry, Numeric } from '@/shell/api/entry'
import { request } from '@/shell/http'
import { useScreen } from '@/shell/screens'
import { isOn } from '@/shell/utils'
import { useOrderChanges } from '../orderChanges'

/** The order that the screen's query names; nothing before the mall has told it. */
export function useOrderDetail<Order>(
  entry: GetEntry<{ order_id: Numeric }, Order>,
  { lost }: { lost?: () => unknown } = {},
) {
  const { query, setPageTitle } = useScreen()
  const order = shallowRef<Order>()
  let order_id: Numeric = 0

  async function getOrderGoodsDetailInfo() {
    const asked = order_id
    const answer = await request(entry, { order_id: asked }, { refused: 'silent', lost })
    if (answer && asked === order_id) getOrderGoodsDetailInfoSucc(answer)
  }
  function getOrderGoodsDetailInfoSucc({ data }: Answer<Order>) {
    if (data) order.value = data
  }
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
  useOrderChanges(getOrderGoodsDetailInfo)
  setPageTitle('订单详情')

  return { order, onChangeOrderDetail }
}
