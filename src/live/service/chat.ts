import mitt from 'mitt'
import type { Numeric } from '@/shell/api/entry'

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
}
export const bus = mitt<ChatEvents>()

/** What is read here of a frame; the rest is a matter of those who talk. */
interface Frame {
  error?: unknown
  method?: string
  params?: { key?: string; no?: Numeric; identity?: string; message?: string }
}

const shortestPause = 1000
const longestPause = 30_000
/** Phones let idle connections die without a word. One that is silent for so long when an answer is due is dead. */
const longestSilence = 15_000

let address = ''
/** Who talks, as customer service is told with each connection. */
let join = (_since: object): object => ({})
/** Frames that may not have arrived, oldest first. */
let waiting: string[] = []
/** Where browser storage keeps those of this conversation: a phone closes an app that isn't in front. */
let place = ''
/** The number of the last message that came. */
let last = 0
let pause = shortestPause
let timer: ReturnType<typeof setTimeout> | undefined
let silence: ReturnType<typeof setTimeout> | undefined

function wait(frames: string[]) {
  waiting = frames
  if (place) sessionStorage.setItem(place, JSON.stringify(waiting))
  bus.emit('waiting', waiting.length)
}

/** A frame waits no longer once it comes back, or once it is said that nobody takes it. */
function settle({ error, method, params = {} }: Frame) {
  last = Math.max(last, Number(params.no ?? 0))
  const settled = waiting.findIndex((frame) => {
    const sent = (JSON.parse(frame) as Frame).params
    if (params.key) return params.key === sent?.key
    return method === 'message.offline' || (params.identity === 'user' && params.message === sent?.message)
  })
  if (settled < 0) return
  const frame = waiting[settled]!
  wait(waiting.filter((each) => each !== frame))
  if (error || method === 'message.offline') bus.emit('refused', frame)
}

/** The connection is lost. It is tried again while somebody looks at the conversation, or a frame waits. */
function lose(pause = 0) {
  clearTimeout(timer)
  clearTimeout(silence)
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
      wait(JSON.parse(sessionStorage.getItem(place) ?? '[]') as string[])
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
      for (const frame of waiting) socket.send(frame)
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
    wait([...waiting, frame])
    if (ws.ws?.readyState !== WebSocket.OPEN) return ws.ready()
    ws.ws.send(frame)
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
    for (const frame of refused) bus.emit('refused', frame)
  },
}
/** What a phone had in another net, or before it slept, may be dead; and nobody need wait for the next try. */
const renew = () => ws.ws && ws.connect()
addEventListener('online', renew)
document.addEventListener('visibilitychange', () => document.hidden || renew())
