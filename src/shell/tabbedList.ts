import { computed } from 'vue'
import type { GetEntry, Numeric, Rows } from '@/shell/api/entry'
import { usePagedList } from '@/shell/pagedList'
import { router } from '@/shell/router'
import { useScreen } from '@/shell/screens'

interface Filters {
  page: number
  status: Numeric
  order_id?: Numeric
}

/** Orders by what the screen's own query says: `status`, -1 for all, and `order_id` for one order alone. */
export function useTabbedList<Data extends Rows<unknown>>(
  entry: GetEntry<Filters, Data>,
  options?: Parameters<typeof usePagedList<Filters, Data>>[2],
) {
  const { query, route, shown, setPageTitle } = useScreen()
  const status = computed(() => Number(query.value.status || -1))
  const order_id = computed(() => Number(query.value.order_id || -1))
  const filters = () => ({ status: status.value, order_id: order_id.value > 0 ? order_id.value : undefined })
  const list = usePagedList(entry, filters, { ...options, changes: ['order'] })
  setPageTitle('订单列表')

  /** Shows the orders of a state; those shown already are loaded again. */
  async function showStatus(wanted: number) {
    if (!shown.value) return
    if (wanted === status.value && order_id.value <= 0) await list.refresh()
    else await router.replace({ path: route.value.path, query: { status: wanted } })
  }

  return { ...list, status, showStatus }
}
