import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type Context } from 'hono'
import { compress } from 'hono/compress'
import { randomUUID } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { ApiTable } from '../../src/shell/api'
import type { Answer, Entry } from '../../src/shell/api/entry'
import { openChat } from '../live/service/chat'
import { answerService } from '../live/service/pages'
import { fxhbPicture } from '../points/games/state/fxhbPictures'
import { answerStandIn } from '../standIn/routes'
import { Refusal, Reply, type AnyHandler, type Call } from './answer'
import { answerCatLayouts } from './catLayouts'
import { handlers } from './handlers'
import { once } from './handlers/checkout'
import { icon, picture } from './pictures'
import { createState } from './state'
import { catchUp } from './state/later'
import { answerFile, answerVideos } from './video'
import { answerWechatLogin } from './wechatLogin'

const mapPicker = readFileSync(new URL('./mapPicker.html', import.meta.url), 'utf8')

interface SentRequest {
  entry: string
  params: Record<string, string | File>
  /** The same for what is sent again, since its answer was lost. */
  submit_key?: string
  user_id?: number
  store_id: number
}
/**
 * An answer given in place of the mall's own. "lost": the connection breaks before the mall has done anything,
 * "unanswered": it breaks when all is done. A promise holds the answer back.
 */
type Forced = Partial<Answer> | 'lost' | 'unanswered' | Promise<unknown>

/** One of the table's, so that a mistyped one doesn't compile. */
export type AnyEntry = Entry<unknown, unknown>
export type Mall = ReturnType<typeof createMall>

/** Every handler under the URL text of its entry, of which there is one. */
function byEntry(table: object, answers: object, found = new Map<string, AnyHandler>()) {
  for (const [key, entry] of Object.entries(table)) {
    const handler = (answers as Record<string, unknown>)[key]
    if (typeof entry === 'string' && typeof handler === 'function') {
      if (found.has(entry)) throw new Error(`Two handlers answer ${entry}`)
      found.set(entry, handler as AnyHandler)
    } else if (typeof entry === 'object' && handler) byEntry(entry, handler, found)
  }
  return found
}

async function paramsOf(context: Context) {
  const asked = context.req.query()
  if (context.req.method === 'GET') return asked
  return { ...asked, ...((await context.req.parseBody()) as Record<string, string | File>) }
}

/** Headers first, then the break: a browser sends a request again by itself when not even they have come. */
function breakOff({ env: { outgoing } }: Context<{ Bindings: HttpBindings }>) {
  outgoing.writeHead(200, { 'Content-Length': '2' }).flushHeaders()
  setImmediate(() => outgoing.destroy())
  return RESPONSE_ALREADY_SENT
}

/** A mall of its own: state in memory, the entries that change it, and what tests need to steer it. */
export function createMall() {
  const state = createState()
  const answering = handlers.reduce(
    (found, group) => byEntry(ApiTable, group, found),
    new Map<string, AnyHandler>(),
  )
  const requests: SentRequest[] = []
  const unanswered: string[] = []
  const forced = new Map<string, Forced[]>()
  const uploads = new Map<string, File>()

  const mall = {
    state,
    requests,
    /** Entries that were asked for and have no handler. */
    unanswered,
    /** The requests that an entry got, oldest first. */
    sent: (entry: AnyEntry) =>
      requests.filter((request) => request.entry === entry).map(({ params }) => params),
    /** Answers the next request to an entry, or the next few, in another way. */
    force(entry: AnyEntry, how: Forced, times = 1) {
      forced.set(entry, [...(forced.get(entry) ?? []), ...Array<Forced>(times).fill(how)])
    },
    /** Keeps an uploaded file and gives its address. */
    keep(file: File) {
      const address = `/uploads/${randomUUID()}`
      uploads.set(address, file)
      return address
    },
    app: new Hono<{ Bindings: HttpBindings }>(),
    chat: openChat(state),
  }

  function callOf(context: Context): Call {
    const login = context.req.header('Authorization')?.replace('Bearer ', '')
    const visitor = state.members.find((member) => member.access_token === login)
    state.origin = new URL(context.req.url).origin
    return {
      mall: mall as Mall,
      origin: state.origin,
      store_id: Number(context.req.header('Mall-Store') ?? 1),
      visitor,
      get member() {
        if (!visitor) throw new Refusal('请先登录', null, 401)
        return visitor
      },
    }
  }

  function answer(handler: AnyHandler, { params, submit_key }: SentRequest, call: Call): Answer {
    catchUp(state)
    try {
      const data = once(call, submit_key, () => handler(params, call))
      return data instanceof Reply
        ? { code: 0, msg: '', data: data.data, ...data.more }
        : { code: 0, msg: '', data }
    } catch (refusal) {
      if (!(refusal instanceof Refusal)) throw refusal
      return { code: refusal.code, msg: refusal.message, data: refusal.data }
    }
  }

  mall.app.use(compress())
  answerWechatLogin(mall)
  mall.app.all('/api/*', async (context) => {
    const entry = context.req.path.slice('/api'.length)
    const handler = answering.get(entry)
    if (!handler) {
      unanswered.push(entry)
      return context.json({ code: 1, msg: `演示商城还不会回答 ${entry}`, data: null }, 404)
    }
    const { submit_key, ...params } = await paramsOf(context)
    const call = callOf(context)
    const key = submit_key && String(submit_key)
    const sent = { entry, params, submit_key: key, user_id: call.visitor?.id, store_id: call.store_id }
    requests.push(sent)

    const how = forced.get(entry)?.shift()
    if (how instanceof Promise) await how
    else if (how === 'lost' || how === 'unanswered') {
      if (how === 'unanswered') answer(handler, sent, call)
      return breakOff(context)
    } else if (how) return context.json({ code: 0, msg: '', data: null, ...how })
    return context.json(answer(handler, sent, call))
  })

  const drawn = (context: Context, drawing?: string) =>
    drawing
      ? context.body(drawing, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' })
      : context.notFound()
  mall.app.get('/pictures/icons/:name', (context) =>
    drawn(context, icon(context.req.param('name'), context.req.query('color'))),
  )
  mall.app.get('/pictures/:name', (context) =>
    drawn(context, picture(context.req.param('name'), context.req.query())),
  )
  mall.app.get('/statics/images/fxhb/:name', (context) =>
    drawn(context, fxhbPicture(context.req.param('name'))),
  )

  mall.app.get('/tools/locpicker', (context) => context.html(mapPicker))

  mall.app.get('/uploads/:id', async (context) => {
    const file = uploads.get(context.req.path)
    if (!file) return context.notFound()
    // Never as a page: what people upload is a picture or a video and nothing else.
    const type = /^(image\/(?!svg)|video\/)/.test(file.type) ? file.type : 'application/octet-stream'
    return answerFile(context, new Uint8Array(await file.arrayBuffer()), {
      'Content-Type': type,
      'X-Content-Type-Options': 'nosniff',
    })
  })

  answerVideos(mall)
  answerService(mall)
  answerCatLayouts(mall)
  answerStandIn(mall)
  return mall
}
