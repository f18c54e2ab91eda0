import type { WechatUser } from '../phone'
import { post, postDone } from './entry'
import type { User } from './user'

/** What a code is asked for: a new account, a new password, or a number for the signed-in account. */
export type CodePurpose = 'reg' | 'pass' | 'bind'

/** Who signs in through WeChat or Apple. Apple tells no more than an id and perhaps a name. */
export interface OAuthLoginForm extends Omit<WechatUser, 'privilege' | 'unionid'> {
  privilege: string | string[]
  unionid: string | null
  email?: null
  is_apple?: 1
  /** The installation's push id. */
  appcid: string
}

/**
 * The server remembers whose code it accepted; what follows an accepted code sends only the number. Numbers have eleven
 * digits, codes six, and passwords at least six characters.
 */
export const auth = {
  login_code: postDone<{ mobile: string }>('/auth/login-code'),
  login: post<{ type: 'password' | 'code'; mobile: string; password: string; ver_code: string }, User>(
    '/auth/login',
  ),
  send_code: postDone<{ mobile: string; type: CodePurpose }>('/auth/send-code'),
  check_code: postDone<{ type: CodePurpose; mobile: string; ver_code: string }>('/auth/check-code'),
  register: post<{ mobile: string; appcid: string }, User>('/auth/register'),
  bind_mobile: postDone<{ mobile: string }>('/auth/bind-mobile'),
  set_password: postDone<{ mobile: string; password: string; confirm_password: string }>(
    '/auth/set-password',
  ),
}
