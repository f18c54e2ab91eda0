import { ref, type Ref } from 'vue'
import type { Answer } from './api/entry'
import { useWayOut } from './wayOut'

/** How a request ends that gave no record; to be handed on to `request`, perhaps with something changed. */
interface RecordOptions {
  refused: (answer: { msg: string }) => unknown
  lost?: () => unknown
}

/**
 * The record that a screen is there for. Where the mall refuses it, the user is told why and goes back. Where no answer
 * comes while there is nothing to show yet, it is `lost`, and the screen draws `LoadAgain`.
 */
export function useRecord<Data>(ask: (options: RecordOptions) => Promise<Answer<Data> | undefined>) {
  const { refused } = useWayOut()
  const record = ref() as Ref<Data | undefined>
  const lost = ref(false)

  let round = 0

  async function load() {
    const asked = ++round
    lost.value = false
    const nothingCame = () => (lost.value = asked === round)
    const answer = await ask({ refused, lost: record.value ? undefined : nothingCame })
    // A late answer doesn't replace a newer one.
    if (answer?.data && asked === round) record.value = answer.data
  }
  return { record, lost, load }
}
