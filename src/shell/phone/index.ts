import type { GeoPoint } from '../api/records/common'
import { browser } from './browser'

/** A way of paying that the phone offers: "wxpay" or "alipay". */
export interface PaymentChannel {
  id: string
  /** Hands the server's pay data over as it came. True when paid, false when cancelled or refused. */
  pay(payData: unknown): Promise<boolean>
}
/** The fields of the server's pay data that WeChat's browser pays with. */
export interface WechatPayData {
  appId: string
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

export interface ShareMessage {
  href: string
  title: string
  content: string
  thumbs: string | string[]
  pictures: string | string[]
}
export type ShareScene = 'WXSceneSession' | 'WXSceneTimeline'
export interface ShareService {
  id: string
  readonly authenticated: boolean
  authorize(): Promise<void>
  send(message: ShareMessage & { extra: { scene: ShareScene } }): Promise<void>
}

export interface WechatUser {
  openid: string
  nickname: string
  sex: number
  language: string
  city: string
  province: string
  country: string
  headimgurl: string
  privilege: string[]
  unionid: string
}
/** "weixin" or "apple". */
export interface LoginService {
  id: string
  /** The service still holds an earlier login, which `logout` ends. */
  readonly authorized: boolean
  /** Apple tells who it is at once; WeChat is asked with `userInfo`. */
  login(): Promise<{
    userInfo?: { openid: string }
    appleInfo?: { fullName?: { nickName?: string } }
  }>
  userInfo(): Promise<WechatUser>
  logout(): Promise<void>
}

export interface MapPlace extends GeoPoint {
  name: string
  address: string
}
/** What WeChat's own menu shares for the shown page. */
export interface SharedPage {
  title: string
  desc: string
  link: string
  imgUrl: string
}

/** Videos that play one after another under a second, see-through view of the app. */
interface PlayedUnder {
  videos: string[]
  poster: string
  /** What the second view shows: an app path. */
  path: string
}

/**
 * What the app asks of the phone it runs on. A service that the phone lacks is undefined here.
 * A promise is rejected with a `PhoneError` when the service refused, failed or was cancelled.
 */
export interface Phone {
  /** The app package, WeChat's browser, or any other browser. */
  readonly kind: 'app' | 'wechat' | 'browser'
  /** "iOS" or "Android" in the app package, empty elsewhere. */
  readonly os: string
  /** The installation's push id in the app package, empty elsewhere. */
  readonly clientId: string
  /** The height in px of the status bar that pages run under. */
  readonly statusHeight: number

  paymentChannels?(): Promise<PaymentChannel[]>
  /** Gives, once WeChat is ready, what asks for the money: true when paid. */
  wechatPay?(): Promise<(payData: WechatPayData) => Promise<boolean>>
  shareServices?(): Promise<ShareService[]>
  sharePage?(page: SharedPage): Promise<void>
  loginServices?(): Promise<LoginService[]>
  /** The number of the tapped button, counted from 1; 0 is cancel. */
  actionSheet?(buttons: string[], cancel: string): Promise<number>

  position(): Promise<GeoPoint>
  /** The place on a map; in the app package with the way there. */
  showPlace?(place: MapPlace): Promise<void>
  /** Reads a code, with the camera's picture in `area` where the phone has no screen of its own for it. */
  scan(area: HTMLElement, signal: AbortSignal): Promise<string | undefined>
  /** Plays until `signal` has been aborted or the second view has gone, and gives how it went. */
  playUnder?(played: PlayedUnder, signal: AbortSignal): Promise<'closed' | 'hidden'>
  /** Ends the second view from inside. */
  leaveView?(how: 'close' | 'hide'): void
  /** To the phone's album. */
  savePicture?(address: string): Promise<void>
  /** Ends the app. */
  quit?(): void
}

/** The phone at hand, once the app has started. Read it when it is needed, and keep no copy of it. */
export let phone: Phone = browser

/** Finds out what the app runs in, and waits until its services are there. */
export async function findPhone() {
  if (phone !== browser) return
  const { userAgent } = navigator
  if (userAgent.includes('Html5Plus')) phone = (await (await import('./runtime')).openRuntime()) ?? browser
  else if (/MicroMessenger/i.test(userAgent)) phone = (await import('./wechat')).wechat
}
