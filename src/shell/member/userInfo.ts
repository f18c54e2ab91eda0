import { ApiTable } from '../api'
import type { User } from '../api/user'
import { $http } from '../asking/client'
import { useStore } from '../store'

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

/** Whose word about a field of the user's record holds: the turn in which the mall was asked, or something happened. */
const heard: Partial<Record<string, number>> = {}
let turns = 0

function take(access_token: string | undefined, turn: number, told: Partial<User>) {
  const store = useStore()
  if (!store.user || store.user.access_token !== access_token) return
  const fresh = Object.entries(told).filter(
    // What an answer leaves out stays as it was.
    ([field, value]) => value !== undefined && (heard[field] ?? 0) <= turn,
  )
  for (const [field] of fresh) heard[field] = turn
  store.login({ ...store.user, ...Object.fromEntries(fresh) })
}

/**
 * To be called when the mall is asked something about the user. Gives what takes over the answer's fields: none for
 * another login, and none that a later question has answered already.
 */
export function askingUser() {
  const access_token = useStore().user?.access_token
  const turn = ++turns
  return (told: Partial<User>) => take(access_token, turn, told)
}

/** Tells what has just happened to the user who had `access_token` then. It is newer than all that is still on its way. */
export const changeUser = (access_token: string | undefined, changes: Partial<User>) =>
  take(access_token, ++turns, changes)

/** Fetches the user's record anew after money has moved: true when it came. A failure changes nothing. */
export async function updateUserInfo() {
  const access_token = useStore().user?.access_token
  if (!access_token) return false
  const told = askingUser()
  const answer = await askUserInfo(access_token).catch(() => undefined)
  if (answer?.user) told(answer.user)
  return !!answer?.user
}
