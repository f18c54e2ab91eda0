import { ref, type Ref } from 'vue'
import type { Answer, Entry } from '../api/entry'
import { $toast } from '../screens/feedback'
import { useWayOut } from '../screens/useWayOut'
import { request, type Arrived, type RequestOptions } from './request'
import { useLoader } from './useLoader'

/** How the request for a record is made; to be handed on to `request`, perhaps with something changed. */
type RecordOptions = Pick<RequestOptions, 'loading' | 'heard'> & {
  refused: (answer: { msg: string }) => unknown
}
type Refused = Parameters<RecordOptions['refused']>[0]
type Refusal = 'leave' | 'tell' | 'silent' | ((answer: Refused) => unknown)

/**
 * The record that a screen is there for. Where the mall refuses the first look at it, the user is told why and goes
 * back, or with "tell" stays and reads it in `lost`, or with "silent" hears nothing: the screen is `empty`; or
 * `refusal` says what happens. Later nothing takes away what is there, and what was typed below it: a refusal is told
 * in passing, and `lost` says that the record may be old, as after a lost answer. `FirstLoad` draws all this.
 */
export const useRecord = <Params extends object, Data, Extra>(
  entry: Entry<Params, Data, Extra>,
  /** A function where they may change between two loads. */
  params: NoInfer<Params> | (() => NoInfer<Params>),
  refusal?: Refusal,
) =>
  useRecordFrom<Data>(
    (options) => request(entry, ...([typeof params === 'function' ? params() : params, options] as never)),
    refusal,
  )

/** The same for a record that takes several requests, or options of its own. */
export function useRecordFrom<Data>(
  ask: (options: RecordOptions) => Promise<Arrived<Answer<Data>> | undefined>,
  refusal: Refusal = 'leave',
) {
  const { refused: leave } = useWayOut()
  const record = ref() as Ref<Data | undefined>
  /** When the record came, by the phone's clock, in seconds. */
  const arrived = ref(0)
  const lost = ref('')
  const empty = ref(false)
  const loader = useLoader(() => lost.value && load())
  let last = 0
  let told = ''

  /** Some screens ask again and again. */
  function tellOnce(msg: string) {
    if (refusal !== 'silent' && msg && msg !== told) $toast(msg)
    told = msg
  }
  async function load() {
    const asked = ++last
    lost.value = ''
    let why = ''
    let isRefused = false
    const heard = ({ code }: Answer) => (isRefused = code !== 0)
    function refused(answer: Refused) {
      // Whoever has asked again since hears the newer answer.
      if (asked !== last) return
      if (record.value) return tellOnce(answer.msg)
      if (refusal === 'tell') why = answer.msg || '暂时无法显示'
      else if (refusal !== 'silent') return (refusal === 'leave' ? leave : refusal)(answer)
    }
    const loaded = await loader.load(
      () => ask({ loading: false, heard, refused }),
      (answer) => {
        arrived.value = answer.arrived
        record.value = answer.data
        told = ''
      },
    )
    if (loaded === undefined) return loaded
    const isSettled = loaded || (isRefused && !record.value)
    empty.value = isRefused && !record.value && refusal === 'silent'
    lost.value = loaded || empty.value ? '' : why || '网络好像断了'
    return isSettled
  }
  return { record, arrived, lost, empty, load }
}
