import { ref, type Ref } from 'vue'
import type { Answer, Entry } from '../api/entry'
import { whileShown } from '../screens/screens'
import { useWayOut } from '../screens/useWayOut'
import { useStore } from '../store'
import { request, type Arrived, type RequestOptions } from './request'
import { useLoader } from './useLoader'

type Refusal = 'leave' | 'tell' | 'silent'

/** How the request for a record is made; to be handed on to `request`, perhaps with something changed. */
type RecordOptions = Pick<RequestOptions, 'loading' | 'heard'> & {
  refused: (answer: { msg: string }) => unknown
}

/**
 * The record that a screen is there for, and how it is asked for. `params` are a function where they may change between
 * two loads.
 */
export const useRecord = <Params extends object, Data, Extra>(
  entry: Entry<Params, Data, Extra>,
  params: NoInfer<Params> | (() => NoInfer<Params>),
  refusal?: Refusal,
) =>
  useRecordFrom<Data>(
    (options) => request(entry, ...([typeof params === 'function' ? params() : params, options] as never)),
    refusal,
  )

/**
 * The same for a record that takes several requests, or options of its own. Where the mall refuses it, it goes: the user
 * is told why and goes back, or with "tell" stays and reads it in `lost`, or with "silent" hears nothing: the screen is
 * `empty`. A lost answer takes nothing away: the record stays, and `lost` says that it may be old. `FirstLoad` draws all
 * this.
 */
export function useRecordFrom<Data>(
  ask: (options: RecordOptions) => Promise<Arrived<Answer<Data>> | undefined>,
  refusal: Refusal = 'leave',
) {
  const { refused } = useWayOut()
  const record = ref() as Ref<Data | undefined>
  /** When the record came, by the phone's clock, in seconds. */
  const arrived = ref(0)
  const lost = ref('')
  const empty = ref(false)
  const loader = useLoader()
  const store = useStore()
  let asker = store.user?.access_token

  async function load() {
    asker = store.user?.access_token
    lost.value = ''
    let why = ''
    let isRefused = false
    const answers = {
      leave: refused,
      tell: ({ msg }: { msg: string }) => void (why = msg || '暂时无法显示'),
      silent: () => {},
    }
    const heard = ({ code }: Answer) => (isRefused = code !== 0)
    const loaded = await loader.load(
      () => ask({ loading: false, heard, refused: answers[refusal] }),
      (answer) => {
        arrived.value = answer.arrived
        record.value = answer.data
      },
    )
    if (loaded === undefined) return loaded
    if (isRefused) record.value = undefined
    empty.value = isRefused && refusal === 'silent'
    lost.value = loaded || empty.value ? '' : why || '网络好像断了'
    return loaded || isRefused
  }
  // Whoever was sent to sign in finds the record on return.
  whileShown(() => {
    // What else the screen does on its return may have asked already.
    queueMicrotask(() => lost.value && store.user && store.user.access_token !== asker && void load())
    return () => {}
  })
  return { record, arrived, lost, empty, load }
}
