import { effectScope, readonly, ref, watch } from 'vue'
import { bus, ws } from '@/live/service/chat'
import type { Numeric } from '@/shell/api/entry'
import { useReturns } from '@/shell/asking/changes'
import { config } from '@/shell/config'
import { askLogin } from '@/shell/member/login'
import { $toast } from '@/shell/screens/feedback'
import { whileShown } from '@/shell/screens/screens'
import { useStore, type ChatMessage } from '@/shell/store'
import { isEmpty, sameId } from '@/shell/utils'

/** The word for the user's own side. */
const own = 'user'

type Result = string | { kind?: string }
interface Frame {
  error?: { code?: Numeric; message?: string }
  /** Its result stands in it, or beside it. */
  answer?: { result?: Result } | null
  result?: Result
  method?: string
  params?: {
    id: Numeric
    name: string
    avatar: string
    sex: Numeric
    identity: string
    message: string
    time?: Numeric | null
    no?: Numeric | null
  } | null
}

/** A lost connection is tried again by itself, one that customer service has refused only by the next message. */
const state = ref<'connecting' | 'joined' | 'lost' | 'refused'>('connecting')
const waiting = ref(0)
/** What is being typed. What nobody has taken is back there, wherever the user is by then, and need not be typed again. */
const draft = ref('')
/** The questions that nobody has taken, in their order, and those of them that stand in the field by now. */
let refused: string[] = []
let back = ''
/** An input method writes over whatever comes into the field before its word has ended. */
let composing = false

const beside = (...texts: string[]) => texts.filter(Boolean).join(' ')
function fill() {
  if (composing || !refused.length) return
  const before = draft.value.startsWith(back) ? back : ''
  const typed = draft.value.slice(before.length).trimStart()
  back = beside(before, ...refused)
  refused = []
  draft.value = beside(back, typed)
}
/** What is said of messages that nobody has taken, until the user sends another one or leaves. */
const untaken = ref('')
function giveBack(frame: string) {
  const { method, params } = JSON.parse(frame) as { method: string; params: { message: string } }
  if (method !== 'send.text') return void (untaken.value = '图片可能没有送达，请重新发送')
  refused.push(params.message)
  fill()
}
function compose(begins: boolean) {
  composing = begins
  fill()
}

/** What happens while another screen is shown is told by the conversation alone. */
const tell = (text: string) => ws.watched && $toast(text)

const hostOf = (address: string) => new URL(address, location.href).hostname
/** A member's login is for the mall. Customer service of another house is told who talks, and has no say in it. */
const knowsLogins = () =>
  ['', config.baseURL].some((address) => hostOf(address) === hostOf(config.chatSocket))
/** The login that customer service knows. */
let login: string | undefined

function connect() {
  const { user, store_id } = useStore()
  if (!user) return
  login = knowsLogins() ? user.access_token : undefined
  const { id, avatar_url, nickname } = user
  ws.init(config.chatSocket, config.chatNumber, id, avatar_url, nickname, { access_token: login, store_id })
  if (!ws.ws) state.value = 'connecting'
  ws.ready()
}

function refuse({ code, message }: NonNullable<Frame['error']>) {
  ws.close()
  state.value = 'refused'
  if (Number(code) !== 401 || !knowsLogins()) {
    // Whatever it was would be refused again.
    ws.forget()
    return tell(message || '客服暂时无法接通，请稍后再试')
  }
  const store = useStore()
  // A refusal of an earlier login says nothing about the one of now.
  if (store.user && store.user.access_token !== login) return connect()
  store.expireLogin()
  if (ws.watched) void askLogin(true, true)
}

/** A message of another member is not for this conversation; one from customer service names whose it is. */
const isHeard = ({ identity, id }: NonNullable<Frame['params']>) =>
  identity === 'service' || (identity === own && sameId(id, useStore().user?.id))

/**
 * What came right after another message, or as the first. Earlier ones come by the hundred, and drawn one by one they take
 * a minute.
 */
let burst: ChatMessage[] | undefined
function add(message: ChatMessage) {
  const { addMessage, chats } = useStore()
  if (burst) return void burst.push(message)
  burst = []
  if (chats[message.id]?.message.length) addMessage(message)
  else burst.push(message)
  setTimeout(() => {
    burst?.forEach(addMessage)
    burst = undefined
  }, 100)
}

const isJoin = ({ answer, result = answer?.result }: Frame) =>
  answer !== undefined && (typeof result === 'string' ? result : result?.kind) === 'join'

function hear(frame: Frame) {
  const { error, method, params } = frame
  if (error && !isEmpty(error)) return refuse(error)
  const store = useStore()
  const isMessage = (method === 'message.text' || method === 'message.img') && !!params && isHeard(params)
  // Whoever is talked to has joined, however that was said.
  if (store.user && (isJoin(frame) || (isMessage && state.value !== 'joined'))) {
    state.value = 'joined'
    const { id, nickname: name, avatar_url: avatar } = store.user
    store.addUser({ id, name, avatar })
  }
  if (method === 'message.offline') tell('当前客服不在线，消息发送失败')
  if (!params) return
  const { id, name, avatar, sex, message: content, identity } = params
  const time = params.time ?? ''
  const no = params.no ?? undefined
  if (method === 'user.info' && sameId(id, store.user?.id)) store.addUser({ id, name, avatar, sex })
  if (isMessage) add({ id, type: method.slice('message.'.length), content, identity, sex, time, no })
}

let subscribed = false
/** Once for the whole run of the app: the connection outlives the screen. */
function subscribe() {
  if (subscribed) return
  subscribed = true
  bus.on('message', (frame) => hear(JSON.parse(frame) as Frame))
  bus.on('refused', giveBack)
  bus.on('unheard', () => (untaken.value ||= '客服没有回应，消息可能没有送达'))
  bus.on('waiting', (count) => (waiting.value = count))
  bus.on('close', () => (state.value = 'lost'))
  bus.on('error', () => (state.value = 'lost'))
  bus.on('reconnect', () => tell('重连中...'))

  const store = useStore()
  effectScope(true).run(() =>
    watch(
      () => `${store.owner} ${store.store_id}`,
      () => {
        ws.close()
        ws.forget()
        refused = []
        draft.value = untaken.value = ''
      },
      { flush: 'sync' },
    ),
  )
}

/** The conversation with the mall's customer service. It goes on while other screens are shown. */
export function useServiceChat() {
  const store = useStore()
  subscribe()

  const open = () => (store.user ? connect() : void askLogin(false, true))
  whileShown(() => {
    ws.watched = true
    return () => {
      ws.watched = false
      untaken.value = ''
      compose(false)
    }
  })
  open()
  // A phone closes the connections of an app that isn't in front.
  useReturns(open)

  /** False while nobody is signed in. */
  function send(method: 'send.text' | 'send.img', message: string) {
    if (!store.user) {
      void askLogin(true, false)
      return false
    }
    const { id, nickname: name } = store.user
    // By the key customer service knows what it gets twice.
    const params = { message, name, identity: own, sex: own, key: `${Date.now()}${Math.random()}` }
    untaken.value = ''
    connect()
    ws.send(JSON.stringify({ method, params, id }))
    return true
  }
  return {
    state: readonly(state),
    waiting: readonly(waiting),
    untaken: readonly(untaken),
    draft,
    compose,
    send,
  }
}
