import type { Envelope } from '@/shell/api/fxhb'
import { hoursText } from '@/shell/texts/countdown'
import { isOn, textOf } from '@/shell/utils'

/** How far an envelope is: shares are missing, too late for them, or complete with or without one for the user. */
export type Stage = 'running' | 'expired' | 'missed' | 'won'

type Standing = Pick<Envelope, 'hongbao' | 'my_coupon' | 'rest_user_num'>
export function stageOf({ hongbao: { is_finish, is_expire }, my_coupon, rest_user_num }: Standing): Stage {
  // Where the mall doesn't say whether it is complete, it is as soon as nobody is missing.
  const isFull = textOf(is_finish) ? isOn(is_finish) : textOf(rest_user_num) === '0'
  if (isFull) return my_coupon?.money ? 'won' : 'missed'
  return isOn(is_expire) ? 'expired' : 'running'
}

/** "25:01:01 后红包失效" */
export const restText = (seconds: number) => (seconds > 0 ? `${hoursText(seconds)} 后红包失效` : '已过期')
