import type { Ref } from 'vue'

/** Chooses what the rows of a list are filtered by. The same once more loads them again. */
export const choiceOf =
  <Value>(filter: Ref<Value>, { refresh }: { refresh: () => Promise<unknown> }) =>
  async (wanted: Value) => {
    if (wanted === filter.value) await refresh()
    else filter.value = wanted
  }
