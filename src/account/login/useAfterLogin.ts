import { router } from '@/shell/router'
import { returnTo, useScreen } from '@/shell/screens'

const isLogin = (path: unknown) => typeof path === 'string' && router.resolve(path).name === 'AuthLogin'

/**
 * Leaves a finished login for the screen that asked for it, else for `Home`; who has left by themselves stays
 * where they went. What began on the login screen, such as a registration, ends there too: it sees who has come
 * back, and goes on from its own place.
 */
export function useAfterLogin() {
  const { shown } = useScreen()
  return async function afterLogin() {
    if (!shown.value) return
    if (isLogin(history.state.back)) router.back()
    else await returnTo(localStorage.getItem('returnUrl') || '/')
  }
}
