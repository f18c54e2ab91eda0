import { ref, watch } from 'vue'
import { $toast } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'

/**
 * The word of a list with tabs, for `StoreSearch`. While it is only `typed` it filters nothing; it counts from a search or
 * another tab on, and until the field is cleared.
 */
export function useSearchWord() {
  const { query } = useScreen()
  const typed = ref('')
  const keyword = ref('')
  const take = () => void (keyword.value = typed.value.trim())
  // At once, so that the new tab is asked for with it.
  watch(() => query.value.status, take, { flush: 'sync' })

  /** Searching for nothing changes nothing. `again` loads what was searched before. */
  function search(again: () => unknown) {
    const before = keyword.value
    if (!typed.value.trim()) return $toast('请输入关键词')
    take()
    if (keyword.value === before) again()
  }
  const clear = () => void (keyword.value = '')

  return { typed, keyword, search, clear }
}
