import { changesOf, isCartStep, keyedUntil, type Answer, type Entry, type PostEntry } from '../api/entry'
import { cartChange } from '../mall/cartTurns'
import { askLogin } from '../member/login'
import { $alert, $loading, $toast, noAnswer, wordsOf } from '../screens/feedback'
import { forScreen, shownScreen, untilShown } from '../screens/screens'
import { useStore } from '../store'
import { seconds } from '../texts/countdown'
import { sameId } from '../utils'
import { call, send, type CallOptions } from './client'
import { beginSubmission } from './submissions'

interface UploadOptions {
  /** Hears which share of the file has been sent. */
  progress?: (share: number) => void
  refused?: 'toast' | 'alert'
}

/**
 * Uploads one picture or video, in the field that the entry names, and gives its address; undefined when that failed, which
 * the user has been told.
 */
export async function upload<Field extends Record<string, File>>(
  entry: PostEntry<Field, { url: string }>,
  field: Field,
  { progress, refused = 'toast' }: UploadOptions = {},
) {
  const form = new FormData()
  for (const [name, file] of Object.entries(field)) form.append(name, file, file.name)
  const sent = call<Answer<{ url: string }>>('POST', entry, form, { timeout: 120_000, progress })
  const answer = await forScreen(sent.catch(() => undefined))
  const told = answer?.data.code === 0 && (answer.data.data as { url: string } | string)
  if (told) return typeof told === 'string' ? told : told.url
  const why = answer?.data.msg
  if (why && refused === 'alert') await $alert(why)
  else $toast(why || ('video' in field ? '视频上传出错' : '图片上传出错'))
}

/** An accepted answer, with the moment in which it came, in seconds of the phone's clock, however late it is used. */
export type Arrived<Reply = Answer> = Reply & {
  arrived: number
  /** It answers a second try: what it tells of may have happened long ago. */
  repeats?: boolean
}

export interface RequestOptions<Reply = Answer> extends Pick<
  CallOptions,
  'mayBeEmpty' | 'timeout' | 'query' | 'changes'
> {
  /**
   * The overlay: on unless false, with a text where one is given. It makes the request a step that somebody takes and
   * waits for: nothing follows once they have left. Without it the answer is something to show, and waits for the
   * screen that asked, however late that returns.
   */
  loading?: boolean | string
  /** How a refusal is shown. A function gets the whole answer. */
  refused?: 'toast' | 'alert' | 'silent' | ((answer: Reply) => unknown)
  /**
   * What a lost answer says, or does. Nobody is told of one that nobody waited for behind the overlay. True means that
   * the submission has counted all the same.
   */
  lost?: string | (() => unknown)
  /** Loads what the step may have changed all the same, after a lost answer was told. The step lasts until then. */
  again?: () => unknown
  /** Runs as soon as the mall has accepted, wherever the user is by then. */
  accepted?: (answer: Arrived<Reply>) => void
  /** Hears every answer of the mall to this login, accepted or refused, before anything follows. */
  heard?: (answer: Answer) => void
  /** What is told is told wherever the user is: about money, for instance. */
  anywhere?: boolean
  /**
   * What has to be equal for a submission to be the same as one whose answer was lost, where that isn't all that is sent.
   * People send the same again on purpose once they have seen the first arrive. So it may hold what they saw, but only
   * what nobody else changes, or a second try would count twice. False: it does no harm twice.
   */
  same?: unknown
  /** The screen could do without it: a title, for instance. It doesn't count as something that the screen has to show. */
  aside?: boolean
}

type Arguments<Params, Reply> = object extends Params
  ? [params?: NoInfer<Params>, options?: RequestOptions<Reply>]
  : [params: NoInfer<Params>, options?: RequestOptions<Reply>]

/**
 * The usual way to ask the mall, for the screen that is shown: overlay up, send, overlay down, and the answer if it was
 * accepted. A refusal, a lost answer and an expired login have been dealt with when this gives undefined.
 */
export async function request<Params, Data, Extra>(
  entry: Entry<Params, Data, Extra>,
  ...[params, options = {}]: Arguments<Params, Answer<Data, Extra>>
): Promise<Arrived<Answer<Data, Extra>> | undefined> {
  const {
    loading = true,
    refused = 'toast',
    accepted,
    heard,
    anywhere,
    same = params,
    aside,
    again,
  } = options
  const { mayBeEmpty, timeout, query, changes } = options
  const { lost = loading ? noAnswer : '' } = options
  const screen = shownScreen.value
  const store = useStore()
  const { owner } = store
  const login = store.user?.access_token
  const uncover = loading ? $loading.show(loading === true ? undefined : loading) : undefined
  const submission = keyedUntil(entry) && same !== false ? beginSubmission(entry, same) : undefined
  const sent = submission ? { ...params, submit_key: submission.key } : (params as object)
  const ask = () => send(entry, sent, { mayBeEmpty, timeout, query, changes })
  const reply = await (isCartStep(entry) ? cartChange(ask) : ask())
  const answer = reply && { ...reply, arrived: seconds(), repeats: submission?.repeats() }
  // Whoever waits for it reads something.
  if (answer?.code && loading) answer.msg = wordsOf(answer)
  submission?.end(!answer ? 'lost' : answer.code === 0 ? 'accepted' : 'refused')
  uncover?.()
  // Nobody hears of what another member did on this phone.
  if (owner && !sameId(owner, store.owner)) return

  if (answer && answer.code !== 401) heard?.(answer)
  if (answer?.code === 0) accepted?.(answer)
  if (!anywhere && !loading) await untilShown(screen)
  else if (!anywhere && screen !== shownScreen.value) return

  if (answer?.code === 0) {
    if (screen && !aside) screen.answered = true
    return answer
  }
  // Where people sign in, it refuses what they have entered, or who they are by WeChat's word.
  if (answer?.code === 401 && !(screen?.route.meta.login && refused !== 'silent')) {
    const now = store.user?.access_token
    // Somebody has signed in since, on another screen: this one was refused before it did anything.
    if (!loading && now && now !== login) return request(entry, ...([params, options] as never))
    if (screen && !loading) screen.needsLogin = true
    if (screen === shownScreen.value) await askLogin(!!login, !loading && !screen?.answered)
    return
  }
  if (!answer) {
    if (typeof lost === 'function') {
      if ((await lost()) === true) submission?.end('accepted')
    } else if (lost) $toast(lost)
    await again?.()
  } else if (typeof refused === 'function') await refused(answer)
  else if (refused === 'alert') await $alert({ title: '提示', content: wordsOf(answer) })
  else if (refused === 'toast') $toast(loading || changesOf(entry).length ? wordsOf(answer) : answer.msg)
}
