import mitt from 'mitt'
import type { Numeric } from './api/entry'

/** What happens to the connection with customer service. */
type ChatEvents = {
  open: void
  /** Lost, not closed by the app. */
  close: void
  error: void
  reconnect: void
  /** A frame as it came, in JSON text. */
  message: string
}
export const bus = mitt<ChatEvents>()

const shortestPause = 1000
const longestPause = 30_000

let address = ''
let join = ''
let unsent: string[] = []
let pause = shortestPause
let timer: ReturnType<typeof setTimeout> | undefined

/** The one connection with customer service. It outlives the screens that talk through it. */
export const ws = {
  /** The socket; also while a lost connection is tried again. Empty when there is nothing to talk through. */
  ws: null as WebSocket | null,

  /** The address of the chat, the number that it knows this app by, and who talks. */
  init(url: string, number: number, id: Numeric, avatar: string, name: string) {
    address = url
    join = JSON.stringify({ method: 'join', params: { number, name, avatar }, id })
  },

  connect() {
    const socket = new WebSocket(address)
    ws.ws = socket
    socket.onopen = () => {
      pause = shortestPause
      for (const frame of [join, ...unsent.splice(0)]) socket.send(frame)
      bus.emit('open')
    }
    socket.onmessage = ({ data }) => bus.emit('message', String(data))
    socket.onerror = () => bus.emit('error')
    socket.onclose = () => {
      if (ws.ws !== socket) return
      bus.emit('close')
      timer = setTimeout(() => {
        bus.emit('reconnect')
        ws.connect()
      }, pause)
      pause = Math.min(pause * 2, longestPause)
    }
  },

  /** Sends a frame of JSON text, as soon as there is a connection. */
  send(frame: string) {
    if (ws.ws?.readyState === WebSocket.OPEN) ws.ws.send(frame)
    else unsent.push(frame)
  },

  close() {
    clearTimeout(timer)
    unsent = []
    const socket = ws.ws
    ws.ws = null
    socket?.close()
  },
}
