/*
 * Serves the customer service page and the three JSON routes for its data: the list of talks, the
 * lines of one talk, and sending a line. A pair of names says who speaks to whom, and talkOf turns
 * it into the Talk that lines are filtered and stored by. The asker's own name decides which side
 * is shown and which identity a new line gets. Lines live in the same service state that the chat
 * sockets use.
 */
import { readFileSync } from 'node:fs'
import type { Mall } from '../../mall'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { catchUp } from '../../mall/state/later'
import { attend, isOf, isOnline, say, type Said, type Talk } from '../state/service'

/**
 * Read once when the module loads, so a change to the page shows only after a restart, and a
 * missing file stops the start.
 */
const page = readFileSync(new URL('./page.html', import.meta.url), 'utf8')

/** Customer service's own names: "user_1_7" is member 7 in mall store 1, "mch_1_0" the desk of merchant 0 there. */
function readName(name = '') {
  // A name that doesn't match gives isDesk false and NaN for both numbers. NaN equals nothing, so
  // such a name finds no lines.
  const [, kind, store_id, id] = /^(user|mch)_(\d+)_(\d+)$/.exec(name) ?? []
  return { isDesk: kind === 'mch', store_id: Number(store_id), id: Number(id) }
}
/**
 * Turns a talk back into the name of one side; desk chooses which.
 */
const nameOf = ({ store_id, member_id, mch_id }: Talk, desk: boolean) =>
  desk ? `mch_${store_id}_${mch_id}` : `user_${store_id}_${member_id}`

/**
 * Takes the names in either order: user_1_7 and mch_1_0 give store 1, member 7, merchant 0. Two
 * desks, two users, or a user id that is 0 or unreadable give undefined. The store comes from the
 * desk's name.
 */
function talkOf(one: string | undefined, other: string | undefined): Talk | undefined {
  const [a, b] = [readName(one), readName(other)]
  const [desk, user] = a.isDesk ? [a, b] : [b, a]
  if (!desk.isDesk || user.isDesk || !user.id) return undefined
  return { store_id: desk.store_id, member_id: user.id, mch_id: desk.id }
}

/**
 * A member who isn't found gets a general name and no picture, and a desk without a merchant shows
 * the store's own name and logo. The store itself must exist, or this throws.
 */
function whoIs({ members, merchants, stores }: State, talk: Talk, desk: boolean) {
  const member = members.find(({ id }) => id === talk.member_id)
  const merchant = merchants.find(({ id }) => id === talk.mch_id)
  const { name, logo } = stores.find(({ id }) => id === talk.store_id)!.settings.store
  if (!desk) return { nickname: member?.nickname ?? '顾客', img: member?.avatar_url ?? '' }
  return merchant ? { nickname: merchant.name, img: merchant.logo } : { nickname: name, img: logo }
}

/**
 * The empty string for text makes talksOf fall through to the line's own content.
 */
const shown = { text: '', img: '[图片]', goods: '[商品]' }
/** The newest line of each conversation that somebody has, the newest first. */
function talksOf(state: State, name: string) {
  const { isDesk, store_id, id } = readName(name)
  const mine = (said: Said) =>
    said.store_id === store_id && (isDesk ? said.mch_id === id : said.member_id === id)
  // Keyed by the other side's name, a later line replaces an earlier one, so the last of each
  // conversation remains. A desk thus gets one entry per member, and a member one per desk.
  const last = new Map(state.live.service.said.filter(mine).map((said) => [nameOf(said, !isDesk), said]))
  return [...last]
    .sort(([, a], [, b]) => b.no - a.no)
    .map(([user_id, said]) => ({
      user_id,
      ...whoIs(state, said, !isDesk),
      text: shown[said.type] || said.content,
      time: timeText(said.time).slice(5, 16),
      waits: isDesk && said.identity === 'user',
    }))
}

/** The pages of customer service, which a real mall has from another house; the app shows them in a frame. */
export function answerService({ app, state }: Pick<Mall, 'app' | 'state'>) {
  for (const path of ['/kefu/chat', '/kefu/list']) app.get(path, (context) => context.html(page))

  // Only a desk's name counts as attending; a member's request just lets due work catch up.
  function sit(name = '') {
    catchUp(state)
    const { isDesk, store_id, id: mch_id } = readName(name)
    if (isDesk) attend(state, { store_id, mch_id })
  }
  app.get('/kefu/talks', (context) => {
    const name = context.req.query('user_id') ?? ''
    sit(name)
    return context.json(talksOf(state, name))
  })
  app.get('/kefu/said', (context) => {
    const { user_id, to_user_id, after } = context.req.query()
    const talk = talkOf(user_id, to_user_id)
    if (!talk) return context.json({ list: [], online: false })
    // Comes before the list and isOnline are read, so the answer includes what catchUp and attend
    // change.
    sit(user_id)
    // Only newer lines are sent: after=12 gives 13 onwards. A line is own when both sides of the
    // comparison agree, so a member's line is own for the member and not for the desk.
    const list = state.live.service.said
      .filter((said) => said.no > Number(after ?? 0) && isOf(talk)(said))
      .map(({ no, identity, type, content, time }) => ({
        no,
        own: (identity === 'service') === readName(user_id).isDesk,
        type,
        content,
        time: timeText(time).slice(5, 16),
      }))
    return context.json({ list, online: isOnline(state, talk) })
  })
  app.post('/kefu/said', async (context) => {
    const sent = await context.req.json<Record<string, string>>()
    const talk = talkOf(sent.user_id, sent.to_user_id)
    // Content is cut to 1000 characters. An empty one, or names that make no talk, stores nothing
    // and answers said: false.
    const content = String(sent.content ?? '').slice(0, 1000)
    if (!talk || !content) return context.json({ said: false })
    const identity = readName(sent.user_id).isDesk ? 'service' : 'user'
    // Any type but goods is stored as text, so no pictures come in by this route.
    const type = sent.type === 'goods' ? 'goods' : 'text'
    say(state, { ...talk, identity, type, content, key: sent.key })
    return context.json({ said: true })
  })
}
