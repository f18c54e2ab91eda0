import { useStore } from '@/shell/store'
import { askUserInfo } from '@/shell/userInfo'

/** Fetches the user's record anew after money has moved. Nobody waits for it, and a failure changes nothing. */
export async function updateUserInfo() {
  const store = useStore()
  const access_token = store.user?.access_token
  if (!access_token) return
  const answer = await askUserInfo(access_token).catch(() => undefined)
  // Meanwhile someone else may have signed in.
  if (answer?.user && store.user?.access_token === access_token) store.login(answer.user)
}
