/*
 * Lets people pick one of two WeChat targets in the phone's action sheet and sends the message
 * there. The services have to be loaded first; they are kept by id, and a share finds its own
 * among them, has it authorized if need be, then sends. A failed authorization or sending ends in
 * a toast.
 */
import { $toast } from './feedback'
import { phone, type ShareMessage, type ShareScene, type ShareService } from './phone'

const targets: { title: string; id: string; scene: ShareScene }[] = [
  { title: '发送给微信好友', id: 'weixin', scene: 'WXSceneSession' },
  { title: '分享到微信朋友圈', id: 'weixin', scene: 'WXSceneTimeline' },
]

/** Sharing through the phone. A screen calls `updateSerivces` when it is created, and `shareMsg` to share. */
export function useShare() {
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
    // The sheet's answer counts from 1: 2 picks `targets[1]`, while 0 looks at -1, finds nothing
    // and shares nothing.
    const target = targets[(await phone.actionSheet(titles, '取消')) - 1]
    if (target) await shareAction(target.id, target.scene)
  }

  async function shareAction(id: string, scene: ShareScene) {
    const service = shares[id]
    // Without loaded services `shares` is empty, and every choice ends here.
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
      // `extra` stands last, so the chosen scene replaces an `extra` in the message.
      await service.send({ ...pending, extra: { scene } })
      $toast('分享成功!', { duration: 3000 })
    } catch {
      $toast('分享失败!')
    }
  }

  return { updateSerivces, shareMsg }
}
