import { ref, type Ref } from 'vue'
import type { RequestOptions } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'

type Asking = Pick<RequestOptions, 'loading' | 'refused'>

/** Rows to choose one from in a pop-up; there are none before they have come. Opening it sooner asks for them anew. */
export function useChoices<Row>(ask: (options: Asking) => Promise<Row[] | undefined>) {
  const rows = ref() as Ref<Row[] | undefined>
  const shown = ref(false)
  const loader = useLoader(() => load({ loading: false, refused: 'silent' }))
  const load = (options: Asking) =>
    loader.load(
      () => ask(options),
      (found) => (rows.value = found),
    )
  async function open() {
    if (!rows.value?.length) await load({})
    shown.value = !!rows.value?.length
  }
  void load({ loading: false, refused: 'silent' })
  return { rows, shown, open }
}
