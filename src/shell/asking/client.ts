import {
  changesOf,
  hasOnlyLists,
  methodOf,
  needsData,
  type Answer,
  type Entry,
  type GetEntry,
  type Numeric,
  type PostEntry,
} from '../api/entry'
import { mallAddress } from '../config'
import { takeAsked, type Arrived } from '../start/asked'
import { useStore } from '../store'
import { isEmpty, isList } from '../utils'
import { changed, type Subject } from './changes'

export interface CallOptions {
  /** Asks in the name of another mall store than the one that the app serves. */
  store_id?: Numeric
  timeout?: number
  /** What stands in the address of something that is posted. */
  query?: Record<string, Numeric>
  /** Hears which share of the body has been sent. */
  progress?: (share: number) => void
  /** An answer without data is one, too: a list without rows. */
  mayBeEmpty?: boolean
  /** What this request may change beyond what its entry says. */
  changes?: Subject[]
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

/** The words of a refusal. Some entries write them beside what else they have to say, or as all that they say. */
function wordsIn({ msg, data }: Answer) {
  const told = (data as { msg?: unknown } | null)?.msg
  return [told, msg, data].find((words): words is string => typeof words === 'string' && !!words) ?? ''
}

/**
 * The answer in what came. Some servers refuse with a status that says so, too; but many write `code` 0 into the body of any
 * failure, and after others nobody knows what the mall has done.
 */
function answerIn<Reply extends Answer>({ status, response }: Arrived) {
  const told = typeof response === 'object' ? (response as Reply | null) : null
  if (told) told.code = parseInt(String(told.code))
  const refuses = status >= 400 && status < 500 && !!told?.code
  if (refuses || (status >= 200 && status < 300)) return told
  return status === 401 ? ({ msg: '', data: null, ...told, code: 401 } as Reply) : null
}

/** Sends one request. Rejects only when no usable answer comes. */
export function call<Reply extends Answer>(
  method: 'GET' | 'POST',
  entry: string,
  body: URLSearchParams | FormData,
  {
    store_id,
    timeout = 15_000,
    query = {},
    progress,
    mayBeEmpty = !needsData(entry) || hasOnlyLists(entry),
    changes = [],
  }: CallOptions = {},
) {
  const store = useStore()
  const login = store.user?.access_token
  const asking = method === 'GET' ? String(body) : String(flat(query))
  const address = entry + (asking && `?${asking}`)
  return new Promise<{ data: Reply }>((resolve, reject) => {
    const sending = new XMLHttpRequest()
    sending.open(method, mallAddress(address))
    sending.responseType = 'json'
    sending.timeout = timeout
    sending.setRequestHeader('Mall-Store', String(store_id ?? store.store_id))
    if (login) sending.setRequestHeader('Authorization', `Bearer ${login}`)
    const begun = performance.now()
    if (progress)
      sending.upload.onprogress = ({ loaded, total }) => {
        // Large files take long on a slow line: only one that has stopped moving is lost.
        sending.timeout = performance.now() - begun + timeout
        progress(loaded / total)
      }
    const end = (arrived: Arrived) => {
      const data = answerIn<Reply>(arrived)
      if (data?.code) data.msg = wordsIn(data)
      // Also without an answer: the mall may have heard the request.
      if (data?.code !== 401) changed(...changesOf(entry), ...changes)
      const isBare = data?.code === 0 && needsData(entry) && isEmpty(data.data)
      if (!data || (isBare && !mayBeEmpty)) {
        // Never more than this: parameters and answers hold what belongs in no log.
        console.error('No answer', method, entry, arrived.status)
        return reject(new Error('No answer'))
      }
      // Readers find the list by its name, and where there is nothing, nothing.
      if (data.code === 0 && hasOnlyLists(entry) && isList(data.data)) data.data = { list: data.data }
      else if (isBare) data.data = {}
      // A late answer to an earlier login says nothing about the one of now.
      if (data.code === 401 && login && store.user?.access_token === login) store.expireLogin()
      resolve({ data })
    }
    sending.onloadend = () => end(sending)
    const ask = () => sending.send(method === 'POST' ? body : null)

    const sent = method === 'POST' ? String(body) : ''
    const asked = takeAsked(address, sent, String(store_id ?? store.store_id), login ?? '')
    if (asked) void asked.then((arrived) => (arrived ? end(arrived) : ask()))
    else ask()
  })
}

/**
 * The request client. A refusal (`code` 1) is an answer like any other; only a lost answer rejects. Nothing follows by
 * itself: screens ask with `request`.
 */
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

/** Sends by the entry's own method; undefined when no answer came. */
export const send = <Params, Data, Extra>(
  entry: Entry<Params, Data, Extra>,
  params: object = {},
  options?: CallOptions,
) =>
  call<Answer<Data, Extra>>(methodOf(entry) === 'post' ? 'POST' : 'GET', entry, flat(params), options).then(
    ({ data }) => data,
    () => undefined,
  )
