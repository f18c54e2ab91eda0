/*
 * Adds two members and three conversations to the service's list: one with merchant 1 and two with
 * the mall's own desk, whose mch_id is 0.
 */
import type { State } from '../../mall/state'
import { join } from '../../mall/state/people'
import type { Said } from '../state/service'

const MINUTE = 60_000

/** Somebody who asks before she buys, and others whom the desk has answered or not. */
export function addServiceSamples(state: State) {
  join(state, 118, '陶小溪', 'otter', { money: 260, integral: 420 })
  join(state, 119, '岳小川', 'bear')

  const { said } = state.live.service
  // Lines are two minutes apart, so the second line of a talk begun 3000 minutes ago is 2998
  // minutes old. Each no is the line's place in the shared list, counted from 1; adding the oldest
  // talk first keeps it in step with time.
  const talk = (member_id: number, mch_id: number, minutesAgo: number, lines: [Said['identity'], string][]) =>
    lines.forEach(([identity, content], at) =>
      said.push({
        store_id: 1,
        member_id,
        mch_id,
        identity,
        type: 'text',
        content,
        no: said.length + 1,
        time: state.now() - (minutesAgo - at * 2) * MINUTE,
      }),
    )
  talk(118, 1, 3000, [
    ['user', '龙井是今年的新茶吗？'],
    ['service', '是的，清明前三天采的，收到密封放冰箱，能喝一年。'],
  ])
  talk(118, 0, 1500, [
    ['user', '你好，昨天买的草莓有两颗压坏了'],
    ['service', '很抱歉！您拍张照片，我们给您补两颗的钱。'],
    ['user', '好的，谢谢'],
    ['service', '不客气，祝您生活愉快～'],
  ])
  talk(119, 0, 40, [['user', '请问可以开发票吗？']])
}
