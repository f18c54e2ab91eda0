import { ref } from 'vue'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import { useReturns } from '@/shell/asking/changes'
import { usePagedList } from '@/shell/lists/usePagedList'
import { useScreen } from '@/shell/screens/screens'

interface Filters {
  page: number
  anchor_id: Numeric
  status: Numeric
}

/** What an anchor's rooms have brought, for `TabbedList`. The address names the first tab, and not those chosen later. */
export function useAnchorTabs<Row>(entry: GetEntry<Filters, { list: Row[] }>, title: string, first: number) {
  const { query, setPageTitle } = useScreen()
  setPageTitle(title)
  const status = ref(Number(query.value.status || first))
  const list = usePagedList<Filters, { list: Row[] }, Row>(
    entry,
    () => ({ anchor_id: query.value.anchor_id || 0, status: status.value }),
    { changes: ['anchor', 'order'] },
  )
  useReturns(list.renew)
  const showStatus = async (wanted: number) => void (status.value = wanted)
  return { ...list, status, showStatus }
}
