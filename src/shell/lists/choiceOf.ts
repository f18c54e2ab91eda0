import type { Ref } from 'vue'
import type { PagedListControl } from './usePagedList'

/** Chooses what the rows of a list are filtered by. The same once more loads them again. */
export const choiceOf =
  <Value>(filter: Ref<Value>, { refresh }: Pick<PagedListControl, 'refresh'>) =>
  async (wanted: Value) => {
    if (wanted === filter.value) await refresh()
    else filter.value = wanted
  }

/** A list for `TabbedList` whose tab stands in `status`, and not in the address. */
export const tabbedBy = <List extends Pick<PagedListControl, 'refresh'>>(
  status: Ref<number>,
  list: List,
) => ({
  ...list,
  status,
  showStatus: choiceOf(status, list),
})
