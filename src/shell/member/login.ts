import type { User } from '../api/user'
import { $toast } from '../screens/feedback'
import { router } from '../screens/router'
import { returnTo, shownScreen } from '../screens/screens'
import { useStore } from '../store'

/** Where a login begins and where it ends, whichever of the login screens it takes. */

const isLogin = (path: unknown) => typeof path === 'string' && !!router.resolve(path).meta.login

/** However the login opens, it leads back to the screen that a link or an expired login took the user from. */
router.afterEach((to, _from, failure) => {
  const from = shownScreen.value?.from
  // The landing only goes on with a login that began elsewhere.
  if (failure || !to.meta.login || to.name === 'WechatLanding' || !from || isLogin(from)) return
  localStorage.setItem('returnUrl', from)
})

const atWechat = 'wechat login'
/**
 * The browser goes to the server's login page, and comes back signed in. It counts for this tab alone, and until anything
 * else is shown here: a link may bring somebody else's login.
 */
export const beginAtWechat = () => sessionStorage.setItem(atWechat, '1')
export const hasBegunAtWechat = () => !!sessionStorage.getItem(atWechat)
router.afterEach(({ name }) => name !== 'WechatLanding' && sessionStorage.removeItem(atWechat))

let asking: Promise<unknown> | undefined
/**
 * Lets the user sign in and come back. A screen that has nothing to show without it gives its place to the login
 * screen: Back from there would only ask again.
 */
export async function askLogin(expired: boolean, instead: boolean) {
  if (asking) return void (await asking)
  if (router.currentRoute.value.meta.login) return
  if (expired) $toast('登录已过期，请重新登录')
  asking = router[instead ? 'replace' : 'push']({ name: 'AuthLogin' }).catch(() => undefined)
  await asking
  asking = undefined
}

/**
 * Leaves a finished login for the screen that it began on, else for `Home`. What began on a login screen, such as a
 * registration, ends there too: that screen sees who has come back, and goes on from its own place.
 */
export async function afterLogin() {
  if (isLogin(history.state.back)) return router.back()
  const path = localStorage.getItem('returnUrl') || '/'
  localStorage.removeItem('returnUrl')
  await returnTo(path)
}

let last = 0
/**
 * Begins a login and gives what ends it. Of several only the last one counts, and none once somebody else has signed
 * in or out, however late the mall or the phone answers.
 */
export function beginLogin() {
  const store = useStore()
  const mine = ++last
  const before = store.user?.access_token
  return (user: User) => {
    if (mine === last && store.user?.access_token === before) store.login(user)
  }
}
