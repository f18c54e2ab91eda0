import mitt from 'mitt'
import type { Numeric } from '@/shell/api/entry'
import { isEmpty, sameId } from '@/shell/utils'

/** What happens to the connection with customer service. */
type ChatEvents = {
  open: void
  /** Lost, not closed by the app. */
  close: void
  error: void
  reconnect: void
  /** A frame as it came, in JSON text. */
  message: string
  /** So many frames have not arrived yet, as far as the app knows. */
  waiting: number
  /** A frame of the app's that nobody took, in JSON text. */
  refused: string
  /** Frames were given back because nobody has said whether they arrived. */
  unheard: void
}
export const bus = mitt<ChatEvents>()

/** What is read here of a frame; the rest is a matter of those who talk. */
interface Frame {
  error?: unknown
  method?: string
  params?: { id?: Numeric; key?: string; no?: Numeric | null; identity?: string; message?: string } | null
  /** Who sends it. */
  id?: Numeric
}
/** A frame of the app's that may not have arrived. */
interface Waiting {
  /** As it is sent, in JSON text. */
  frame: string
  /** How often it has gone out. */
  tries: number
  /** The number of the last message that had come by then. */
  after: number
}

const shortestPause = 1000
const longestPause = 30_000
/** Phones let idle connections die without a word. One that is silent for so long when an answer is due is dead. */
const longestSilence = 15_000
/** A server that gives back no keys takes what it gets twice for two questions. */
const mostTries = 2
/** Where browser storage has the server that gives back keys. */
const keysFrom = 'chat keys from'

let address = ''
/** Who talks, as customer service is told with each connection. */
let join = (_since: object): object => ({})
/** Oldest first. */
let waiting: Waiting[] = []
/** Where browser storage keeps those of this conversation: a phone closes an app that isn't in front. */
let place = ''
/** The number of the last message that came. */
let last = 0
let pause = shortestPause
let timer: ReturnType<typeof setTimeout> | undefined
let silence: ReturnType<typeof setTimeout> | undefined

function wait(frames: Waiting[]) {
  waiting = frames
  if (place) sessionStorage.setItem(place, JSON.stringify(waiting))
  bus.emit('waiting', waiting.length)
}

const knowsKeys = () => sessionStorage.getItem(keysFrom) === address

/** The frame that comes back with a message, or that nobody takes. */
function sentAs({ method, params }: Frame) {
  const { id, key, no, identity, message } = params ?? {}
  const sent = ({ frame }: Waiting) => JSON.parse(frame) as Frame
  if (key) return waiting.find((each) => sent(each).params?.key === key)
  if (method === 'message.offline') return waiting[0]
  const own = identity === 'user' ? waiting.filter((each) => sameId(sent(each).id, id)) : []
  const same = own.find((each) => sent(each).params?.message === message)
  if (same || knowsKeys()) return same
  // The server may have written the words in another way. What it has counted before they were sent is something else.
  return own.find(({ tries, after }) => tries && (!no || Number(no) > after))
}

/** A frame waits no longer once it comes back, or once it is said that nobody takes it. */
function settle(heard: Frame) {
  const { error, method, params } = heard
  last = Math.max(last, Number(params?.no ?? 0))
  if (params?.key) sessionStorage.setItem(keysFrom, address)
  const settled = sentAs(heard)
  if (!settled) return
  wait(waiting.filter((each) => each !== settled))
  if (!isEmpty(error) || method === 'message.offline') bus.emit('refused', settled.frame)
}

const mayGo = ({ tries }: Waiting) => tries < mostTries || knowsKeys()
/** Noted first, since the page may end at any time. */
function sendOut(socket: WebSocket, frames: Waiting[]) {
  for (const each of frames) each.tries++
  wait(waiting)
  for (const { frame } of frames) socket.send(frame)
}
/** What may not go out again is for the user to send, or not. */
function giveUp() {
  const given = waiting.filter((each) => !mayGo(each))
  if (!given.length) return
  wait(waiting.filter(mayGo))
  for (const { frame } of given) bus.emit('refused', frame)
  bus.emit('unheard')
}

/** The connection is lost. It is tried again while somebody looks at the conversation, or a frame waits. */
function lose(pause = 0) {
  clearTimeout(timer)
  clearTimeout(silence)
  giveUp()
  if (!ws.watched && !waiting.length) return ws.close()
  timer = setTimeout(() => {
    bus.emit('reconnect')
    ws.connect()
  }, pause)
  bus.emit('close')
}
/** From now on an answer is due. */
function listen() {
  clearTimeout(silence)
  silence = setTimeout(lose, longestSilence)
}

/** The one connection with customer service. It outlives the screens that talk through it. */
export const ws = {
  /** The socket; also while a lost connection is tried again. Empty when there is nothing to talk through. */
  ws: null as WebSocket | null,
  /** Somebody looks at the conversation. Otherwise a lost connection is tried again only for frames that wait. */
  watched: false,

  /** The address of the chat, the number that it knows this app by, who talks, and what else it is told of them. */
  init(
    url: string,
    number: number,
    id: Numeric,
    avatar: string,
    name: string,
    more: { store_id?: Numeric; access_token?: string } = {},
  ) {
    const conversation = `chat ${id} ${more.store_id}`
    if (place !== conversation) {
      place = conversation
      wait(JSON.parse(sessionStorage.getItem(place) ?? '[]') as Waiting[])
    }
    address = url
    join = (since) => ({ method: 'join', params: { number, name, avatar, ...more, ...since }, id })
  },

  /** Takes the place of an earlier connection, which may be dead. */
  connect() {
    ws.close()
    const socket = new WebSocket(address)
    ws.ws = socket
    listen()
    socket.onopen = () => {
      if (ws.ws !== socket) return
      listen()
      pause = shortestPause
      socket.send(JSON.stringify(join(last ? { last } : {})))
      sendOut(socket, waiting.filter(mayGo))
      bus.emit('open')
    }
    socket.onmessage = ({ data }) => {
      if (ws.ws !== socket) return
      settle(JSON.parse(String(data)) as Frame)
      if (waiting.length) listen()
      else clearTimeout(silence)
      bus.emit('message', String(data))
    }
    socket.onerror = () => ws.ws === socket && bus.emit('error')
    socket.onclose = () => {
      if (ws.ws !== socket) return
      lose(pause)
      pause = Math.min(pause * 2, longestPause)
    }
  },

  /** Connects where there is no connection, without waiting for the next try. */
  ready() {
    if (!ws.ws || ws.ws.readyState > WebSocket.OPEN) ws.connect()
  },

  /** Sends a frame of JSON text. It is kept until it has arrived, and sent again after a lost connection. */
  send(frame: string) {
    const added = { frame, tries: 0, after: last }
    wait([...waiting, added])
    if (ws.ws?.readyState !== WebSocket.OPEN) return ws.ready()
    sendOut(ws.ws, [added])
    // What was sent before has been waiting for longer.
    if (waiting.length === 1) listen()
  },

  close() {
    clearTimeout(timer)
    clearTimeout(silence)
    const socket = ws.ws
    ws.ws = null
    socket?.close()
  },
  /** What follows is another conversation, or the same from its beginning. What still waits is taken by nobody. */
  forget() {
    const refused = waiting
    last = 0
    wait([])
    for (const { frame } of refused) bus.emit('refused', frame)
  },
}
/** What a phone had in another net, or before it slept, may be dead; and nobody need wait for the next try. */
const renew = () => ws.ws && ws.connect()
addEventListener('online', renew)
document.addEventListener('visibilitychange', () => document.hidden || renew())
