import { post, type Numeric } from './entry'

/** The signed-in user. */
export interface User {
  access_token: string
  id: Numeric
  nickname: string
  avatar_url: string
  /** The balance. */
  money: Numeric
  integral: Numeric
  /** The member level, -1 when none. */
  level: Numeric
  level_name?: string
  /** The bound mobile number, empty when none. */
  binding: string
  is_distributor: Numeric
  is_admin?: Numeric
  is_delivery?: Numeric
}

export const user = {
  /** The whole user record for a login. */
  userinfo: post<{ access_token: string }, User>('/user/userinfo'),
}
