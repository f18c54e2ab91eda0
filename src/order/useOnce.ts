import { ref } from 'vue'

/** For a submit button: dead from its first tap until all that follows has been settled. */
export function useOnce(run: () => Promise<unknown>) {
  const busy = ref(false)
  async function once() {
    if (busy.value) return
    busy.value = true
    await run().finally(() => (busy.value = false))
  }
  return { busy, once }
}
