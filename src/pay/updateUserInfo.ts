import { ApiTable } from '@/shell/api'
import { $http } from '@/shell/http'
import { useStore } from '@/shell/store'

/** Fetches the user's record anew after money has moved. Nobody waits for it, and a failure changes nothing. */
export async function updateUserInfo() {
  const store = useStore()
  const access_token = store.user?.access_token
  if (!access_token) return
  const answer = await $http
    .post(ApiTable.user.userinfo, { access_token }, { quiet: true })
    .then((response) => response.data)
    .catch(() => undefined)
  // Meanwhile someone else may have signed in.
  if (answer?.code === 0 && answer.data && store.user?.access_token === access_token)
    store.login({ ...answer.data, access_token: answer.data.access_token || access_token })
}
