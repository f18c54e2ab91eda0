import type { OAuthLoginForm } from '../auth'
import { get, post, postDone, type Numeric } from '../entry'
import type { User } from '../user'

/** Signing in. */
export const login = {
  /** On: people may sign in by password and through Apple. */
  current_status: get<object, { status: Numeric }>('/default/current-status'),
  oauth_login: post<OAuthLoginForm, User>('/default/oauth-login'),
  phone_code: postDone<{ content: string }>('/default/phone-code'),
  /** `phone_code` holds the code, or the password while people may sign in by it. */
  phone_login: post<{ phone: string; phone_code: string; os: string; appcid: string }, User>(
    '/default/phone-login',
  ),
}
