import { methodOf, type Answer, type Entry, type GetEntry, type Numeric, type PostEntry } from './api/entry'
import { config } from './config'
import { $alert, $loading, $toast } from './feedback'
import { loginExpired } from './login'
import { useStore } from './store'

interface CallOptions {
  /** Set where an expired login should not send the user to the login screen. */
  quiet?: boolean
  /** Asks in the name of another mall store than the one that the app serves. */
  store_id?: Numeric
  timeout?: number
  /** Hears which share of the body has been sent. */
  progress?: (share: number) => void
}

/** Empty texts are sent, absent values are not; lists and records travel as JSON text. */
function flat(params: object) {
  const fields = new URLSearchParams()
  for (const [key, value] of Object.entries(params)) {
    if (value === undefined || value === null) continue
    fields.append(key, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  return fields
}

/** Sends one request. Rejects only when no usable answer comes. */
function call<Reply extends Answer>(
  method: 'GET' | 'POST',
  entry: string,
  body: URLSearchParams | FormData,
  { quiet = false, store_id, timeout = 15_000, progress }: CallOptions = {},
) {
  const store = useStore()
  const login = store.user?.access_token
  const query = method === 'GET' && String(body) ? `?${String(body)}` : ''
  return new Promise<{ data: Reply }>((resolve, reject) => {
    const sending = new XMLHttpRequest()
    sending.open(method, config.baseURL + entry + query)
    sending.responseType = 'json'
    sending.timeout = timeout
    sending.setRequestHeader('Mall-Store', String(store_id ?? store.store_id))
    if (login) sending.setRequestHeader('Authorization', `Bearer ${login}`)
    if (progress) sending.upload.onprogress = ({ loaded, total }) => progress(loaded / total)
    sending.onloadend = () => {
      const data = sending.response as Reply | null
      if (sending.status < 200 || sending.status >= 300 || typeof data !== 'object' || !data) {
        // Never more than this: parameters and answers hold what belongs in no log.
        console.error('No answer', method, entry, sending.status)
        return reject(new Error('No answer'))
      }
      // A late answer to an earlier login says nothing about the one of now.
      if (data.code === 401 && store.user?.access_token === login) loginExpired(!quiet)
      resolve({ data })
    }
    sending.send(method === 'POST' ? body : null)
  })
}

/** The request client. A refusal (`code` 1) is an answer like any other; only a lost answer rejects. */
export const $http = {
  get: <Params, Data, Extra>(
    entry: GetEntry<Params, Data, Extra>,
    { params, ...options }: CallOptions & { params?: NoInfer<Params> } = {},
  ) => call<Answer<Data, Extra>>('GET', entry, flat(params ?? {}), options),
  post: <Params, Data, Extra>(
    entry: PostEntry<Params, Data, Extra>,
    body?: NoInfer<Params>,
    options?: CallOptions,
  ) => call<Answer<Data, Extra>>('POST', entry, flat(body ?? {}), options),
}

/** Uploads one picture or video and gives its address; undefined when that failed, which the user has been told. */
export async function upload(
  entry: PostEntry<{ image: File }, { url: string }>,
  file: File,
  progress?: (share: number) => void,
) {
  const form = new FormData()
  form.append('image', file, file.name)
  const answer = await call<Answer<{ url: string } | null>>('POST', entry, form, {
    timeout: 120_000,
    progress,
  })
    .then((response) => response.data)
    .catch(() => undefined)
  if (answer?.code === 0 && answer.data?.url) return answer.data.url
  if (answer?.code !== 401) $toast(answer?.msg || '上传失败，请重试')
}

export interface RequestOptions<Reply = Answer> {
  /** The overlay: on unless false, with a text where one is given. */
  loading?: boolean | string
  /** How a refusal is shown. A function gets the whole answer. */
  refused?: 'toast' | 'alert' | 'silent' | ((answer: Reply) => unknown)
  /** What a lost answer says, or does. Nobody is told of one that nobody waited for behind the overlay. */
  lost?: string | (() => unknown)
}

type Arguments<Params, Reply> = object extends Params
  ? [params?: NoInfer<Params>, options?: RequestOptions<Reply>]
  : [params: NoInfer<Params>, options?: RequestOptions<Reply>]

/**
 * The usual way to ask the mall: overlay up, send, overlay down, and the answer if it was accepted.
 * A refusal, a lost answer and an expired login have been dealt with when this gives undefined.
 */
export async function request<Params, Data, Extra>(
  entry: Entry<Params, Data, Extra>,
  ...[params, options = {}]: Arguments<Params, Answer<Data, Extra>>
): Promise<Answer<Data, Extra> | undefined> {
  const { loading = true, refused = 'toast', lost = loading ? '网络不给力，请稍后再试' : '' } = options
  if (loading) $loading.show(loading === true ? undefined : loading)
  const sent =
    methodOf(entry) === 'post'
      ? $http.post(entry as PostEntry<Params, Data, Extra>, params)
      : $http.get(entry as GetEntry<Params, Data, Extra>, { params })
  const answer = await sent
    .then((response) => response.data)
    .catch(() => undefined)
    .finally(() => loading && $loading.hide())

  if (answer?.code === 0) return answer
  if (!answer) {
    if (typeof lost === 'function') await lost()
    else if (lost) $toast(lost)
  } else if (answer.code !== 401) {
    if (typeof refused === 'function') await refused(answer)
    else if (refused === 'alert') await $alert(answer.msg)
    else if (refused === 'toast' && answer.msg) $toast(answer.msg)
  }
}
