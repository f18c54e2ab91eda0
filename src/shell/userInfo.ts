import { ApiTable } from './api'
import { $http } from './client'

/** Asks the mall whose a login is. Its answer may leave out the token, which the login can't do without. */
export async function askUserInfo(access_token: string) {
  const { data: answer } = await $http.post(ApiTable.user.userinfo, { access_token })
  const user = answer.code === 0 && answer.data
  return {
    code: answer.code,
    msg: answer.msg,
    user: user ? { ...user, access_token: user.access_token || access_token } : undefined,
  }
}
