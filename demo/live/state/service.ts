import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'

/** A conversation is between a member and a desk of customer service, in one mall store. */
export interface Talk {
  store_id: number
  member_id: number
  /** The merchant whose desk it is, 0 for the mall's own. */
  mch_id: number
}
export interface Said extends Talk {
  no: number
  /** Who said it. */
  identity: 'user' | 'service'
  /** The content of "goods" is a goods card in JSON text. */
  type: 'text' | 'img' | 'goods'
  content: string
  time: number
  /** The same for what was sent twice, since nobody knew whether it had arrived. */
  key?: string
}

export const createService = () => ({
  said: [] as Said[],
  /** Who hears at once what is said. */
  listeners: new Set<(said: Said) => void>(),
  /** When somebody last sat at a desk, by its name. */
  attended: new Map<string, number>(),
})

const deskOf = ({ store_id, mch_id }: Pick<Talk, 'store_id' | 'mch_id'>) => `${store_id} ${mch_id}`
export const attend = ({ live, now }: State, desk: Pick<Talk, 'store_id' | 'mch_id'>) =>
  void live.service.attended.set(deskOf(desk), now())
const isAttended = ({ live, now }: State, desk: Talk) =>
  now() - (live.service.attended.get(deskOf(desk)) ?? 0) < 10_000

/** The third mall store has nobody for its shoppers. */
export const isOnline = (state: State, talk: Talk) =>
  talk.store_id !== 3 || talk.mch_id > 0 || isAttended(state, talk)

export const isOf = (talk: Talk) => (said: Talk) =>
  said.store_id === talk.store_id && said.member_id === talk.member_id && said.mch_id === talk.mch_id

const answers: [RegExp, string][] = [
  [/发货|物流|快递|几天|多久/, '付款后四十八小时内发货，一般两到三天送到。您可以在订单里查看物流。'],
  [/退|换|坏|烂|破/, '很抱歉给您带来不便。签收七天内都可以在订单里申请售后，我们会尽快处理。'],
  [/券|优惠|便宜|打折/, '领券中心每天都有新的优惠券，下单时会自动选最划算的一张。'],
  [/发票/, '订单完成后告诉我们抬头和税号，电子发票当天开出。'],
]
const answerTo = ({ type, content }: Said) =>
  (type === 'text' && answers.find(([words]) => words.test(content))?.[1]) ||
  (type === 'goods' ? '这款正在热卖，您想了解哪方面呢？' : '收到，我帮您看一下，请稍等。')

/** Adds something to a conversation, once. Where nobody sits at the desk, an answer comes by itself. */
export function say(state: State, line: Omit<Said, 'no' | 'time'>) {
  const { said, listeners } = state.live.service
  const known = said.find((each) => line.key && each.key === line.key && isOf(line)(each))
  if (known) return known
  const added: Said = { ...line, no: (said.at(-1)?.no ?? 0) + 1, time: state.now() }
  said.push(added)
  listeners.forEach((hear) => hear(added))
  if (line.identity === 'user')
    later(state, 3, () => {
      if (isAttended(state, added)) return
      const { store_id, member_id, mch_id } = added
      say(state, { store_id, member_id, mch_id, identity: 'service', type: 'text', content: answerTo(added) })
    })
  return added
}
