import { router } from './router'
import { useStore } from './store'

/** Whether the user has touched the screen that is shown. */
let touched = false
addEventListener('pointerdown', () => (touched = true), { capture: true })
router.afterEach(() => void (touched = false))

/**
 * Forgets an expired login and, if asked to, lets the user sign in and come back to where they were.
 * A screen that could not even open gives its place to the login screen: Back from there would only
 * ask for the login again.
 */
export function loginExpired(open: boolean) {
  const store = useStore()
  // A visitor has nothing to forget.
  if (store.user) store.logout()
  const { name, fullPath } = router.currentRoute.value
  if (!open || name === 'AuthLogin') return
  localStorage.setItem('returnUrl', fullPath)
  router[touched ? 'push' : 'replace']({ name: 'AuthLogin' })
}
