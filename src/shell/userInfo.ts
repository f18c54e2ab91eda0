import { ApiTable } from './api'
import type { User } from './api/user'
import { $http } from './client'
import { useStore } from './store'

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

/** Changes the record of the user who had `access_token` when it was asked for. Meanwhile someone else may have signed in. */
export function changeUser(access_token: string | undefined, changes: Partial<User>) {
  const store = useStore()
  if (store.user && store.user.access_token === access_token) store.login({ ...store.user, ...changes })
}

/** Fetches the user's record anew after money has moved: true when it came. A failure changes nothing. */
export async function updateUserInfo() {
  const access_token = useStore().user?.access_token
  if (!access_token) return false
  const answer = await askUserInfo(access_token).catch(() => undefined)
  if (answer?.user) changeUser(access_token, answer.user)
  return !!answer?.user
}
