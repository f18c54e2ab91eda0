import { onBeforeRouteLeave } from 'vue-router'
import { ApiTable } from '@/shell/api'
import type { OAuthLoginForm } from '@/shell/api/auth'
import type { User } from '@/shell/api/user'
import { $loading, $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { phone } from '@/shell/phone'
import { router } from '@/shell/router'
import { useStore } from '@/shell/store'
import { appleForm, getPlusOAuthServices, wechatForm } from './oauthServices'
import { useAfterLogin } from './useAfterLogin'

interface OAuthLoginOptions {
  /** Asked first; false leaves everything as it is. */
  allowed?: () => boolean
  /** After so many ms the overlay goes, whatever the login does; otherwise it goes with the login. */
  overlay?: number
  /** What follows a login. */
  next?: (user: User) => void
  /** Told when Apple did not let the user in. */
  appleFailed?: (text: string) => void
}

/** Signs in through WeChat or Apple, by the services of the phone. */
export function useOAuthLogin({
  allowed = () => true,
  overlay,
  next = useAfterLogin(),
  appleFailed = $toast,
}: OAuthLoginOptions = {}) {
  const store = useStore()
  /** The login that is under way; one that the user walked away from is none. */
  let current: object | undefined
  let covered = false
  let timer = 0

  function cover(text: string) {
    covered = true
    $loading.show(text)
    if (overlay) timer = window.setTimeout(uncover, overlay)
  }
  function uncover() {
    if (!covered) return
    covered = false
    clearTimeout(timer)
    $loading.hide()
  }
  onBeforeRouteLeave(() => {
    current = undefined
    uncover()
  })

  /** Who comes back from WeChat without an answer, and finds the screen uncovered, may begin again. */
  async function signIn(text: string, whoIsIt: () => Promise<OAuthLoginForm | void>) {
    if (covered || !allowed()) return
    const login = (current = {})
    cover(text)
    const form = await whoIsIt()
    if (login !== current) return
    const answer =
      form &&
      (await request(ApiTable.default.oauth_login, form, {
        loading: false,
        refused: ({ msg }) => $toast(`登录失败! ${msg}`),
        lost: '登录失败！网络好像断开了',
      }))
    if (answer) store.login(answer.data)
    if (login !== current) return
    uncover()
    if (answer) next(answer.data)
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
      const target = await services.apple
        .login()
        .catch(({ message }: Error) => appleFailed(`授权失败! ${message}`))
      return target && appleForm(target)
    })

  return { wxLogin, appleLogin }
}
