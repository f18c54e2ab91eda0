import { ApiTable } from '@/shell/api'
import type { OAuthLoginForm } from '@/shell/api/auth'
import type { User } from '@/shell/api/user'
import { request } from '@/shell/asking/request'
import { afterLogin, beginLogin } from '@/shell/member/login'
import { phone } from '@/shell/phone'
import { $loading, $toast } from '@/shell/screens/feedback'
import { router } from '@/shell/screens/router'
import { forScreen, whileShown } from '@/shell/screens/screens'
import { appleForm, getPlusOAuthServices, wechatForm } from './oauthServices'

interface OAuthLoginOptions {
  /** Asked first; false leaves everything as it is. */
  allowed?: () => boolean
  /** After so many ms the overlay goes, whatever the login does; otherwise it goes with the login. */
  overlay?: number
  /** What follows a login. */
  next?: (user: User) => unknown
  /** Told when Apple did not let the user in. */
  appleFailed?: (text: string) => void
}

/** Signs in through WeChat or Apple, by the services of the phone. */
export function useOAuthLogin({
  allowed = () => true,
  overlay,
  next = afterLogin,
  appleFailed = $toast,
}: OAuthLoginOptions = {}) {
  let uncover: (() => void) | undefined
  let timer = 0

  function cover(text: string) {
    uncover = $loading.show(text)
    if (overlay) timer = window.setTimeout(end, overlay)
  }
  function end() {
    clearTimeout(timer)
    uncover?.()
    uncover = undefined
  }
  // A login that the user walked away from is none.
  let current: object | undefined
  whileShown(() => () => {
    current = undefined
    end()
  })

  /** Who comes back from WeChat without an answer, and finds the screen uncovered, may begin again. */
  async function signIn(text: string, whoIsIt: () => Promise<OAuthLoginForm | void>) {
    if (uncover || !allowed()) return
    const login = (current = {})
    const signedIn = beginLogin()
    cover(text)
    const form = await whoIsIt()
    if (login !== current) return
    const answer =
      form &&
      (await request(ApiTable.default.oauth_login, form, {
        loading: false,
        refused: ({ msg }) => $toast(`登录失败! ${msg}`),
        lost: '登录失败！网络好像断开了',
        accepted: ({ data }) => signedIn(data),
      }))
    if (login !== current) return
    end()
    if (answer) await next(answer.data)
  }

  function wxLogin() {
    if (phone.kind === 'wechat') {
      if (allowed()) void router.replace({ name: 'WechatLanding' })
      return
    }
    return signIn('正在打开微信', async () => {
      const services = await getPlusOAuthServices()
      if (services?.weixin) return wechatForm(services.weixin)
      if (services) $toast('手机上没有微信登录服务')
    })
  }

  const appleLogin = () =>
    signIn('正在登录', async () => {
      const services = await getPlusOAuthServices()
      if (!services) return
      if (!services.apple) return void $toast('授权失败! ')
      const target = await forScreen(services.apple.login()).catch(({ message }: Error) =>
        appleFailed(`授权失败! ${message}`),
      )
      return target && appleForm(target)
    })

  return { wxLogin, appleLogin }
}
