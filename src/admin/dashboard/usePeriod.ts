import { ref, type Ref } from 'vue'
import { useLoader } from '@/shell/asking/useLoader'

/** Figures of a chosen period. Those of the one before stay, marked as such, until the new ones are there. */
export function usePeriod<Period, Answer>(
  first: Period,
  ask: (period: Period) => Promise<Answer | undefined>,
  take: (answer: Answer) => unknown,
) {
  const period = ref(first) as Ref<Period>
  const { state, load: loadFigures } = useLoader()
  const isOld = ref(true)

  async function load() {
    if (await loadFigures(() => ask(period.value), take)) isOld.value = false
  }
  function choose(wanted: Period) {
    period.value = wanted
    isOld.value = true
    return load()
  }
  return { period, state, isOld, load, choose }
}
