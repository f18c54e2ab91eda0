/*
 * Carries the members' side of customer service over WebSocket. A connection joins with its access
 * token, gets the lines it has missed, and may then send texts and pictures, which say puts into
 * the shared service state. Its hear function sits among the service's listeners and passes on
 * only what belongs to its own talk. The returned functions take in new connections, cut them all
 * or hold frames back.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { catchUp } from '../../mall/state/later'
import { userOf } from '../../mall/state/people'
import { isOf, isOnline, say, type Said, type Talk } from '../state/service'

interface Frame {
  method?: string
  params?: { access_token?: string; store_id?: unknown; last?: unknown; key?: string; message?: unknown }
}

/**
 * The id is the member's even when the desk wrote the line; identity tells the two sides apart.
 */
const framesOf = ({ member_id, type, content, identity, time, no, key }: Said) => ({
  method: `message.${type}`,
  params: {
    id: member_id,
    message: content,
    identity,
    sex: identity === 'user' ? 'user' : 'girl',
    time: timeText(time).slice(5, 16),
    no,
    key,
  },
})

/** Members' conversation with the mall's own desk, frame by frame. */
export function openChat(state: State) {
  // With noServer it opens no port of its own; connections come in only through upgrade.
  const server = new WebSocketServer({ noServer: true })
  /** Frames that a test holds back. */
  let held: (() => void)[] | undefined
  let open = true

  server.on('connection', (socket: WebSocket) => {
    let talk: Talk | undefined
    // The socket is checked when the frame goes out, not when it is queued, so a held frame whose
    // phone has gone is dropped.
    function tell(frame: object) {
      const send = () => socket.readyState === socket.OPEN && socket.send(JSON.stringify(frame))
      if (held) held.push(send)
      else send()
    }
    // It reads talk at each call, so a listener registered before the join stays silent until
    // then. Goods lines are not passed on to this chat.
    const hear = (said: Said) => talk && isOf(talk)(said) && said.type !== 'goods' && tell(framesOf(said))

    // The answer and the user's details go out before the missed lines. A last of 7 brings the
    // lines from 8 on; without last, the whole talk comes.
    function join({ access_token, store_id, last }: NonNullable<Frame['params']>) {
      // Whoever says so is somebody only by their login.
      const member = state.members.find((each) => each.access_token === access_token)
      if (!member) return tell({ error: { code: 401, message: '请先登录' } })
      // A missing or unreadable store id falls back to store 1.
      talk = { store_id: Number(store_id) || 1, member_id: member.id, mch_id: 0 }
      const { id, nickname: name, avatar_url: avatar } = userOf(member)
      tell({ answer: { result: 'join' } })
      tell({ method: 'user.info', params: { id, name, avatar, sex: 'user' } })
      state.live.service.said.filter(({ no }) => no > Number(last ?? 0)).forEach(hear)
    }

    // Before a join, other frames are dropped without an answer. After it, any method but send.img
    // counts as text, and errors return the key so that the phone can tell which message failed.
    function take({ method, params = {} }: Frame) {
      if (method === 'join') return join(params)
      if (!talk) return
      const type = method === 'send.img' ? 'img' : 'text'
      const { key, message } = params
      const content = typeof message === 'string' ? message.slice(0, 1000) : ''
      if (!content || (type === 'img' && !content.startsWith('/uploads/')))
        return tell({ error: { message: '消息没有发出去' }, params: { key } })
      // Nothing is stored while the desk is offline.
      if (!isOnline(state, talk)) return tell({ method: 'message.offline', params: { key } })
      // If the list hasn't grown after say, the line was there already and is repeated to this
      // socket alone.
      const before = state.live.service.said.length
      const said = say(state, { ...talk, identity: 'user', type, content, key })
      // What came a second time is known to everybody else.
      if (state.live.service.said.length === before) hear(said)
    }

    socket.on('message', (data) => {
      try {
        take(JSON.parse(String(data)) as Frame)
      } catch {
        // Unreadable JSON and errors thrown in take end here, and the connection stays open.
        tell({ error: { message: '消息没有发出去' } })
      }
    })
    state.live.service.listeners.add(hear)
    // Nobody asks the mall for anything while they wait for an answer.
    const clock = setInterval(() => catchUp(state), 500)
    // Without this the timer and the listener would outlive the connection.
    socket.on('close', () => {
      clearInterval(clock)
      state.live.service.listeners.delete(hear)
    })
  })

  return {
    upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
      if (!open) return void socket.destroy()
      server.handleUpgrade(request, socket, head, (phone) => server.emit('connection', phone, request))
    },
    /** Breaks every connection. No new one is made until what this gives is called. */
    cut() {
      // Closing the door before breaking connections turns away a phone that reconnects at once.
      open = false
      server.clients.forEach((phone) => phone.terminate())
      return () => void (open = true)
    },
    /** What the mall sends waits until what this gives is called. */
    hold() {
      // One queue serves all connections, so their frames are later released in the order they
      // came.
      held = []
      return () => {
        const waiting = held ?? []
        held = undefined
        waiting.forEach((send) => send())
      }
    },
  }
}
