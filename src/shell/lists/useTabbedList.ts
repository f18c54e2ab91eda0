import { computed, watch } from 'vue'
import type { GetEntry, Numeric } from '../api/entry'
import type { Subject } from '../asking/changes'
import { router } from '../screens/router'
import { useScreen } from '../screens/screens'
import { idOf } from '../utils'
import { usePagedList } from './usePagedList'

interface Filters {
  page: number
  status: Numeric
  order_id?: Numeric
}
type ListOptions<Data, Row> = NonNullable<Parameters<typeof usePagedList<Filters, Data, Row>>[2]>
interface TabOptions<More> {
  title?: string
  /** The tab of a query without `status`; -1 is all. */
  first?: number
  changes?: Subject[]
  /** Whether the mall shows an order alone when it is asked for by its id. */
  alone?: boolean
  /** What else filters the rows: a searched word, for instance. */
  filters?: () => More
}

/** Rows by what the screen's own query says: `status`, and for orders `order_id` for one of them alone. */
export function useTabbedList<
  Data,
  Row = Data extends { list: (infer Each)[] } ? Each : never,
  More extends object = object,
>(
  entry: GetEntry<Filters & More, Data>,
  {
    title = '订单列表',
    first = -1,
    changes = ['order'],
    alone = true,
    filters: more,
    ...options
  }: Omit<ListOptions<Data, Row>, 'changes'> & TabOptions<More> = {},
) {
  const { query, route, shown, setPageTitle } = useScreen()
  const status = computed(() => Number(query.value.status || first))
  const order_id = computed(() => (Number(query.value.order_id) > 0 ? idOf(query.value.order_id) : undefined))
  const filters = () => ({
    ...more?.(),
    status: status.value,
    order_id: alone ? order_id.value : undefined,
  })
  const list = usePagedList<Filters, Data, Row>(entry as GetEntry<Filters, Data>, filters, {
    ...options,
    changes: [...changes, 'away'],
  })
  if (!alone) watch(order_id, list.refresh)
  setPageTitle(title)

  /** Shows the rows of a state; those shown already are loaded again. */
  async function showStatus(wanted: number) {
    if (!shown.value) return
    if (wanted === status.value && !order_id.value) await list.refresh()
    else {
      const kept = { ...query.value, order_id: undefined }
      await router.replace({ path: route.value.path, query: { ...kept, status: wanted } })
    }
  }

  return { ...list, status, showStatus }
}
