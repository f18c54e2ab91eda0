import type { State } from '.'
import { isMobile } from '../../../src/shell/utils'
import { Refusal } from '../answer'

/** Every SMS of the demo mall holds this code. */
const smsCode = '123456'
const minutes = 60_000

/** What the mall remembers of the codes it sent: for which number, what for, and when it was entered rightly. */
export interface SentCode {
  purpose: string
  accepted?: number
}

export function sendCode({ codes }: State, mobile: string, purpose: string) {
  if (!isMobile(mobile)) throw new Refusal('请输入正确的手机号')
  codes.set(mobile, { purpose })
  return null
}

export function acceptCode({ codes, now }: State, mobile: string, purpose: string, code: string) {
  const sent = codes.get(mobile)
  if (sent?.purpose !== purpose) throw new Refusal('请先获取验证码')
  if (code !== smsCode) throw new Refusal('验证码不正确，请重新输入')
  sent.accepted = now()
}

/** Stops whoever has not just shown that the number is theirs. */
export function checkProved({ codes, now }: State, mobile: string, ...purposes: string[]) {
  const sent = codes.get(mobile)
  if (!sent?.accepted || !purposes.includes(sent.purpose) || now() - sent.accepted > 10 * minutes)
    throw new Refusal('验证已过期，请重新获取验证码')
}
