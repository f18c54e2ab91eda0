import { ref, type Ref } from 'vue'
import type { Answer } from './api/entry'
import type { RequestOptions } from './http'
import { useLoader } from './loader'
import { whileShown } from './screens'
import { useStore } from './store'
import { useWayOut } from './wayOut'

/** How the request for a record is made; to be handed on to `request`, perhaps with something changed. */
type RecordOptions = Pick<RequestOptions, 'loading'> & { refused: (answer: { msg: string }) => unknown }

/**
 * The record that a screen is there for. Where the mall refuses it, the user is told why and goes back, or with "tell"
 * stays and reads it, or with "silent" hears nothing: the screen is `empty`. Otherwise, where there is nothing to show,
 * `lost` says why, and the screen draws `LoadAgain`.
 */
export function useRecord<Data>(
  ask: (options: RecordOptions) => Promise<Answer<Data> | undefined>,
  refusal: 'leave' | 'tell' | 'silent' = 'leave',
) {
  const { refused } = useWayOut()
  const record = ref() as Ref<Data | undefined>
  const lost = ref('')
  const empty = ref(false)
  const loader = useLoader()
  const store = useStore()
  let asker = store.user?.id

  async function load() {
    lost.value = ''
    asker = store.user?.id
    empty.value = false
    let why = '网络好像断了'
    const answers = {
      leave: refused,
      tell: ({ msg }: { msg: string }) => void (why = msg),
      silent: () => void (empty.value = true),
    }
    const loaded = await loader.load(
      () => ask({ loading: false, refused: answers[refusal] }),
      ({ data }) => (record.value = data),
    )
    if (loaded || loader.state.value !== 'failed') return
    // Neither buttons nor figures of an earlier state stay.
    record.value = undefined
    if (!empty.value) lost.value = why
  }
  // Whoever was sent to sign in finds the record on return.
  whileShown(() => {
    if (lost.value && store.user && store.user.id !== asker) void load()
    return () => {}
  })
  return { record, lost, empty, load }
}
