import { ref, type Ref } from 'vue'
import type { RequestOptions } from '@/shell/asking/request'

type Asking = Pick<RequestOptions, 'loading' | 'refused'>

/** Rows to choose one from in a pop-up. Where they didn't come, opening it asks for them again. */
export function useChoices<Row>(ask: (options: Asking) => Promise<Row[] | undefined>) {
  const rows = ref([]) as Ref<Row[]>
  const shown = ref(false)
  async function load(options: Asking) {
    rows.value = (await ask(options)) ?? []
  }
  async function open() {
    if (!rows.value.length) await load({})
    shown.value = rows.value.length > 0
  }
  void load({ loading: false, refused: 'silent' })
  return { rows, shown, open }
}
