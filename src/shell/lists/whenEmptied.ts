import { watch } from 'vue'
import type { PagedListControl } from './usePagedList'

/**
 * Runs when an answer leaves a list without rows, before `answered` hears what stands beside them. An answer may be nothing
 * at all, which `answered` never hears.
 */
export const whenEmptied = ({ rows, state }: Pick<PagedListControl, 'rows' | 'state'>, run: () => void) =>
  // A list that begins anew has no answer yet.
  watch(rows, ({ length }) => void (length || state.value === 'idle' || run()), { flush: 'sync' })
