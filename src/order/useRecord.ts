import { ref, shallowRef } from 'vue'
import type { Answer } from '@/shell/api/entry'

/**
 * The record that a screen is there for. Where no answer comes while there is nothing to show yet, it is `lost`, and
 * the screen draws `LoadAgain`.
 */
export function useRecord<Data>(ask: (onLost?: () => void) => Promise<Answer<Data> | undefined>) {
  const record = shallowRef<Data>()
  const lost = ref(false)

  async function load() {
    lost.value = false
    const answer = await ask(record.value ? undefined : () => (lost.value = true))
    if (answer?.data) record.value = answer.data
  }
  return { record, lost, load }
}
