import { ref, type Ref } from 'vue'
import { $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'

/** A keyword to search for. While somebody types, the history is in front of what `rows` holds. */
export function useKeyword(rows: Ref<unknown[]>, search: (keyword: string) => unknown) {
  const store = useStore()
  const inputKeyword = ref('')
  const show_result = ref(false)

  let leaving = 0
  function onFocus() {
    clearTimeout(leaving)
    show_result.value = false
  }
  /** A little later, so that a tap on an earlier keyword still finds it. */
  function onBlur() {
    if (rows.value.length) leaving = window.setTimeout(() => (show_result.value = true), 100)
  }

  function onSubmit() {
    const keyword = inputKeyword.value.trim()
    if (!keyword) return $toast('请输入搜索关键词')
    store.setHistoryList(keyword)
    search(keyword)
    show_result.value = true
  }
  function onClickHistory(keyword: string) {
    inputKeyword.value = keyword
    onSubmit()
  }

  return { inputKeyword, show_result, onFocus, onBlur, onSubmit, onClickHistory }
}
