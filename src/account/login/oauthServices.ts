import type { OAuthLoginForm } from '@/shell/api/auth'
import { phone, type LoginService } from '@/shell/phone'
import type { PhoneError } from '@/shell/phone/error'
import { $toast } from '@/shell/screens/feedback'
import { forScreen } from '@/shell/screens/screens'

/** The phone's services for signing in; undefined, and the user told so, where it gives none. */
export async function getPlusOAuthServices() {
  const services = await forScreen(Promise.resolve(phone.loginServices?.()).catch(() => undefined))
  if (!services) return void $toast('获取服务失败')
  return {
    weixin: services.find(({ id }) => id === 'weixin'),
    apple: services.find(({ id }) => id === 'apple'),
  }
}

/** Asks WeChat who the user is. Undefined when that came to nothing, which the user has been told. */
export async function wechatForm(weixin: LoginService): Promise<OAuthLoginForm | undefined> {
  try {
    await forScreen(weixin.login())
  } catch (error) {
    const { message, code } = error as PhoneError
    return void $toast(`授权失败：${message} ${code ?? ''}`)
  }
  const user = await forScreen(weixin.userInfo()).catch(({ message, code }: PhoneError) => {
    $toast(`获取用户信息失败：${message} - ${code ?? ''}`)
  })
  if (!user) return
  const { openid, nickname, sex, language, city, province, country, headimgurl, privilege, unionid } = user
  return {
    openid,
    nickname,
    sex,
    language,
    city,
    province,
    country,
    headimgurl,
    privilege,
    unionid,
    appcid: phone.clientId,
  }
}

/** Apple tells no more than an id and perhaps a name. */
export function appleForm({
  userInfo,
  appleInfo,
}: Awaited<ReturnType<LoginService['login']>>): OAuthLoginForm {
  return {
    openid: userInfo?.openid ?? '',
    nickname: appleInfo?.fullName?.nickName || '默认',
    sex: 0,
    language: '',
    city: '',
    province: '',
    country: '',
    headimgurl: '',
    privilege: '',
    unionid: null,
    email: null,
    is_apple: 1,
    appcid: phone.clientId,
  }
}
