import { effectScope, inject, ref, watchEffect } from 'vue'
import { config } from '../config'
import { phone, type ShareMessage, type ShareScene, type ShareService } from '../phone'
import { $toast } from '../screens/feedback'
import { screenKey, shownScreen } from '../screens/screens'
import { useStore } from '../store'

const targets: { title: string; id: string; scene: ShareScene }[] = [
  { title: '发送给微信好友', id: 'weixin', scene: 'WXSceneSession' },
  { title: '分享到微信朋友圈', id: 'weixin', scene: 'WXSceneTimeline' },
]

/**
 * Sharing through the phone. A screen calls `updateSerivces` when it is created, and `shareMsg` to share; or `share`,
 * where it draws `ShareGuide`, in WeChat's browser or `guided` in every one.
 */
export function useShare({ guided = false } = {}) {
  /** The guide to WeChat's own menu is open. */
  const is_share = ref(false)
  let shares: Record<string, ShareService> = {}
  let pending: ShareMessage

  async function updateSerivces() {
    try {
      const services = await phone.shareServices?.()
      if (services) shares = Object.fromEntries(services.map((service) => [service.id, service]))
    } catch {
      $toast('获取分享服务列表失败!')
    }
  }

  async function shareMsg(message: ShareMessage) {
    pending = message
    if (!phone.actionSheet) {
      return $toast(phone.kind === 'wechat' ? '请点右上角的“…”分享' : '请在手机 App 里分享')
    }
    const titles = targets.map(({ title }) => title)
    const target = targets[(await phone.actionSheet(titles, '取消')) - 1]
    if (target) await shareAction(target.id, target.scene)
  }

  async function shareAction(id: string, scene: ShareScene) {
    const service = shares[id]
    if (!service) return $toast('无效的分享服务!')
    try {
      if (!service.authenticated) await service.authorize()
    } catch {
      return $toast('认证授权失败!')
    }
    await shareMessage(service, scene)
  }

  async function shareMessage(service: ShareService, scene: ShareScene) {
    try {
      await service.send({ ...pending, extra: { scene } })
      $toast('分享成功!', { duration: 3000 })
    } catch {
      $toast('分享失败!')
    }
  }

  /** Only WeChat's own menu can share from its browser; the guide points there. */
  function share(message: ShareMessage) {
    if (phone.kind === 'wechat' || (guided && phone.kind === 'browser')) is_share.value = true
    else void shareMsg(message)
  }

  return { updateSerivces, shareMsg, share, is_share }
}

/** The address by which others open a screen. */
export const shareLink = (path: string) => `${config.host}/webpage/#${path}`

let followed = false
/** Keeps what WeChat's own menu shares in step with the shown screen. */
function followScreens() {
  if (followed || !phone.sharePage) return
  followed = true
  const store = useStore()
  effectScope(true).run(() =>
    watchEffect(() => {
      const screen = shownScreen.value
      if (!screen) return
      const { name, logo } = store.baseData.store
      const share: NonNullable<typeof screen.share> = screen.share ?? { title: screen.title }
      phone
        .sharePage?.({
          title: share.title || name,
          desc: share.description || name,
          link: shareLink(share.path ?? screen.route.fullPath),
          imgUrl: new URL(share.logo || logo || '', location.href).href,
        })
        .catch((error: Error) => console.error('Nothing to share', error.message))
    }),
  )
}

/** Lets a screen, or a part of it, say what WeChat's browser shares for it. */
export function useShareParams() {
  const screen = inject(screenKey)!
  return {
    /** `path` is a screen to share in place of this one. */
    setShareParams(title: string, description?: string, logo?: string, path?: string) {
      screen.share = { title, description, logo, path }
      followScreens()
    },
  }
}
