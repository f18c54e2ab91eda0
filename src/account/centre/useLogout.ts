import { ApiTable } from '@/shell/api'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { phone } from '@/shell/phone'
import type { PhoneError } from '@/shell/phone/error'
import { $ask, $choose, $loading, $toast } from '@/shell/screens/feedback'
import { router } from '@/shell/screens/router'
import { forScreen, openScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { getPlusOAuthServices } from '../login/oauthServices'

const failed = '退出登录失败，请稍后再试'

/** Ends the login that the phone's WeChat may still hold. The mall has signed the member out by then, whatever comes. */
async function leaveWechat() {
  if (!phone.loginServices) return
  const services = await getPlusOAuthServices()
  if (!services?.weixin?.authorized) return
  await forScreen(services.weixin.logout()).catch(({ message, code }: PhoneError) =>
    $toast(`退出微信失败：${message} - ${code ?? ''}`),
  )
}

/** Where to go on as nobody in particular. */
async function goOn() {
  const how = await $choose({ content: '您已退出登录', yesText: '去首页', noText: '重新登录' })
  if (how === 'yes') return openScreen({ name: 'Home' }, 'replace')
  await openScreen({ name: 'AuthLogin' }, 'replace')
  // Wherever the last member was is no place for the next one.
  localStorage.setItem('returnUrl', router.resolve({ name: 'User' }).fullPath)
}

/** Signs the member out, so that somebody else can sign in. */
export function useLogout() {
  const store = useStore()
  const { run } = useOnce()

  const user_logout = () =>
    run(async () => {
      if (!(await $ask({ content: '确定要退出当前账号吗？', yes: '退出', no: '取消' }))) return
      const login = store.user?.access_token
      const answer = await request(
        ApiTable.default.logout,
        {},
        {
          loading: '正在退出',
          refused: () => $toast(failed),
          lost: failed,
          anywhere: true,
          // Late, it says nothing about whoever has signed in since.
          accepted: () => store.user?.access_token === login && store.logout(),
        },
      )
      if (!answer) return
      const uncover = $loading.show('正在退出')
      // Whoever has left doesn't wait for a phone that says nothing.
      await Promise.race([leaveWechat(), new Promise((over) => setTimeout(over, 5000))])
      uncover()
      await goOn()
    })
  return { user_logout }
}
