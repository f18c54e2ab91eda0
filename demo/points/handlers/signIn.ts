/*
 * Shows a member's signed days and current run, and signs them in for a day. The phone sends its
 * date with slashes; both handlers turn it into the padded form before comparing it with the
 * stored days. Signing in stores the day first and then credits the points that the run has
 * earned.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Handlers } from '../../mall/answer'
import { move } from '../../mall/state/ledger'
import { dayOf, daysOf, signInRules as rules, runOf } from '../state/signIn'

const DAY = 86_400_000

/** "2026/3/5" is "2026-03-05". */
const dayFrom = (sent = '') =>
  sent
    .split('/')
    .map((part) => part.padStart(2, '0'))
    .join('-')

export const signIn: Handlers<typeof ApiTable> = {
  integral: {
    sign_in_info({ today }, { mall: { state }, member }) {
      const signed = daysOf(state, member.id)
      const day = dayFrom(today)
      return {
        setting: {
          register_rule: [
            `每天签到可得${rules.points}积分，每天限签一次。`,
            `连续签到满${rules.days}天后，每天另得${rules.reward}积分，中断后重新计算。`,
            '签到以当天日期为准，不能补签。',
          ],
          register_continuation: rules.days,
          register_reward: rules.reward,
          register_integral: rules.points,
          register_tip: `${rules.days}天`,
        },
        today: signed.has(day),
        register: { continuation: runOf(signed, day) },
        registerTime: [...signed].map((each) => each.split('-').map(Number).join('/')),
      }
    },
    sign_in({ today }, { mall: { state }, member }) {
      const day = dayFrom(today)
      // It may be another date where the phone is.
      const near = [-DAY, 0, DAY].map((away) => dayOf(state.now() + away))
      // A missing date becomes "00", which matches none of the three days and is refused as well.
      if (!near.includes(day)) throw new Refusal('手机日期不正确，请调整后再签到')
      if (daysOf(state, member.id).has(day)) throw new Refusal('今天已经签到过了')
      state.points.signed.push({ member_id: member.id, day })
      // The days are read again after the push, so that the run includes the new one.
      const continuation = runOf(daysOf(state, member.id), day)
      // The day that completes the run already earns the reward: with 5 points, 7 days and a
      // reward of 20, day six gives 5 and day seven 25.
      const amount = rules.points + (continuation >= rules.days ? rules.reward : 0)
      move(state, { purse: 'integral', owner: member.id, amount, kind: 'sign-in', text: '每日签到' })
      return { continuation }
    },
  },
}
