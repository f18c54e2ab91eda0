/*
 * Signs members in, registers them and ties mobile numbers to accounts. A code is sent for a
 * purpose, such as "login" or "reg", after `mayHaveCode` has checked that the number fits it.
 * Signing in uses the code at once, while registering, binding and setting a password rely on
 * `checkProved`, so `check_code` has to come before them.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Handlers } from '../answer'
import type { State } from '../state'
import { acceptCode, checkProved, sendCode } from '../state/codes'
import { createMember, userOf } from '../state/people'

const owner = ({ members }: State, mobile: string) => members.find((each) => each.mobile === mobile)

function memberWith(state: State, mobile: string) {
  const member = owner(state, mobile)
  if (!member) throw new Refusal('该手机号尚未注册')
  return member
}

/**
 * The shape of `by` decides the way in: a `code` key means a code, anything else a password. A
 * member who never set a password is refused here even if the sent one is empty.
 */
function signIn(state: State, mobile: string, by: { password: string } | { code: string }) {
  const member = memberWith(state, mobile)
  if ('code' in by) acceptCode(state, mobile, 'login', by.code)
  else if (!member.password || by.password !== member.password) throw new Refusal('手机号或密码不正确')
  return userOf(member)
}

/**
 * Registering and binding need a number that nobody has; signing in and resetting a password need
 * one that somebody has.
 */
function mayHaveCode(state: State, mobile: string, purpose: string) {
  const taken = owner(state, mobile)
  if (purpose === 'reg' && taken) throw new Refusal('该手机号已注册，请直接登录')
  if (purpose === 'bind' && taken) throw new Refusal('该手机号已绑定其他账号')
  if (purpose === 'pass' || purpose === 'login') memberWith(state, mobile)
}

export const auth: Handlers<typeof ApiTable> = {
  auth: {
    login_code({ mobile }, { mall: { state } }) {
      mayHaveCode(state, mobile, 'login')
      return sendCode(state, mobile, 'login')
    },
    login: ({ type, mobile, password, ver_code }, { mall: { state } }) =>
      signIn(state, mobile, type === 'code' ? { code: ver_code } : { password }),

    send_code({ mobile, type }, { mall: { state } }) {
      mayHaveCode(state, mobile, type)
      return sendCode(state, mobile, type)
    },
    check_code({ mobile, type, ver_code }, { mall: { state } }) {
      acceptCode(state, mobile, type, ver_code)
      return null
    },
    register({ mobile }, { mall: { state } }) {
      // Checked again here, as the number may have been taken since the code was sent.
      mayHaveCode(state, mobile, 'reg')
      checkProved(state, mobile, 'reg')
      // A number ending in 0042 gives the nickname 用户0042.
      return userOf(createMember(state, { nickname: `用户${mobile.slice(-4)}`, mobile }))
    },
    bind_mobile({ mobile }, { mall: { state }, member }) {
      mayHaveCode(state, mobile, 'bind')
      checkProved(state, mobile, 'bind')
      Object.assign(member, { mobile, binding: mobile })
      // The proof is used up and cannot serve a second request.
      state.codes.delete(mobile)
      return null
    },
    set_password({ mobile, password, confirm_password }, { mall: { state } }) {
      // Accepts the proof of a registration too. `register` does not delete it, so a new member
      // can set a password without another code.
      checkProved(state, mobile, 'reg', 'pass')
      if (password !== confirm_password) throw new Refusal('两次输入的密码不一致')
      if (password.length < 6) throw new Refusal('密码至少需要6位')
      memberWith(state, mobile).password = password
      state.codes.delete(mobile)
      return null
    },
  },

  default: {
    current_status: (_, { mall: { state } }) => ({ status: state.password_login }),
    phone_code({ content }, { mall: { state } }) {
      mayHaveCode(state, content, 'login')
      return sendCode(state, content, 'login')
    },
    // "+86 138-0000-0000" becomes 13800000000: other signs go first, then the last eleven digits
    // are kept.
    phone_login({ phone, phone_code }, { mall: { state } }) {
      // People write a country code, blanks and dashes.
      const mobile = phone.replace(/\D/g, '').slice(-11)
      // The one field carries a password or a code, depending on the mall's setting.
      return signIn(state, mobile, state.password_login ? { password: phone_code } : { code: phone_code })
    },
    oauth_login({ openid, nickname, headimgurl }, { mall: { state } }) {
      // A known member keeps their nickname and picture; the sent ones are used only for a new
      // account.
      const known = state.members.find((each) => each.openid === openid)
      return userOf(known ?? createMember(state, { openid, nickname, avatar_url: headimgurl }))
    },
  },

  user: {
    phone_code({ phone }, { mall: { state }, member }) {
      // The member's own number skips the check, which would find it taken by themselves and
      // refuse.
      if (member.mobile !== phone) mayHaveCode(state, phone, 'bind')
      return sendCode(state, phone, 'bind')
    },
    bind_phone({ phone, code }, { mall: { state }, member }) {
      if (member.mobile !== phone) mayHaveCode(state, phone, 'bind')
      acceptCode(state, phone, 'bind', code)
      Object.assign(member, { mobile: phone, binding: phone })
      return null
    },
  },
}
