import { ref } from 'vue'

/** Steps of which nobody takes a second one before the first has ended, however often they tap. */
export function useOnce() {
  const busy = ref(false)
  /** Gives undefined, and does nothing, while a step is under way. */
  async function run<Result>(step: () => Promise<Result>) {
    if (busy.value) return
    busy.value = true
    return step().finally(() => (busy.value = false))
  }
  return { busy, run }
}

/** A single step of that kind. */
export function once(step: () => Promise<unknown>) {
  const { run } = useOnce()
  return () => run(step)
}

/** Over when a second quick tap has come, if there was one: it was not meant for what lies under the finger by then. */
export const afterQuickTap = () => new Promise((over) => setTimeout(over, 400))
