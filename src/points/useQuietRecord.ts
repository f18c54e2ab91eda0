import { ref } from 'vue'
import { useRecord } from '@/shell/record'

type Ask<Data> = Parameters<typeof useRecord<Data>>[0]

/** The record of a screen that stays empty, and says nothing, where the mall refuses it. */
export function useQuietRecord<Data>(ask: Ask<Data>) {
  const refused = ref(false)
  const { record, lost, load } = useRecord<Data>((options) => {
    refused.value = false
    return ask({ ...options, refused: () => (refused.value = true) })
  }, 'tell')
  return { record, lost, refused, load }
}
