/*
 * Provides the `Phone` for pages inside WeChat, built on the browser's one with some members
 * replaced. Position, map, scanning and sharing go through `ask`, which configures WeChat's script
 * on first use and turns its three callbacks into a promise. Payment takes another way, through
 * the bridge object, and needs no such configuration. Both the configuration and the bridge are
 * kept as promises in module variables, so all callers share them.
 */
import type { Phone } from '.'
import { ApiTable } from '../api'
import { $http } from '../asking/client'
import { browser } from './browser'
import { PhoneError } from './error'
import type { WeixinJSBridge, Wx } from './wx'

/**
 * Handed to `wx.config`, which grants the page these functions; a further `wx` function used below
 * has to be added here.
 */
const jsApiList = [
  'checkJsApi',
  'getLocation',
  'openLocation',
  'scanQRCode',
  'updateAppMessageShareData',
  'updateTimelineShareData',
]

async function script() {
  // Looks up to 50 times, 200 ms apart, so it gives up after about ten seconds; a script that is
  // already there costs no wait.
  for (let tries = 0; !window.wx && tries < 50; tries++) await new Promise((next) => setTimeout(next, 200))
  if (!window.wx) throw new PhoneError('微信服务没有响应')
  return window.wx
}

/** WeChat serves a page whose address, up to the "#", the mall server has signed. */
async function configure() {
  const [wx, { data: answer }] = await Promise.all([
    script(),
    $http.get(ApiTable.wechat.signature, { params: { url: location.href.split('#')[0]! } }),
  ])
  if (answer.code !== 0) throw new PhoneError(answer.msg)
  const { app_id, timestamp, noncestr, signature } = answer.data
  await new Promise<void>((ready, failed) => {
    // Both handlers stand before `config` is called, so neither outcome can be missed, and the
    // first of them settles the promise.
    wx.ready(ready)
    wx.error(({ errMsg }) => failed(new PhoneError(errMsg)))
    wx.config({ debug: false, appId: app_id, timestamp, nonceStr: noncestr, signature, jsApiList })
  })
  return wx
}

/**
 * Also serves as a mark: `scan` compares messages with it to tell a user who cancelled from a real
 * failure.
 */
const cancelled = '已取消'

let configured: Promise<Wx> | undefined
/** Asks WeChat for one thing. It is configured for the first of them, and again only after a failure. */
async function ask<Value = void>(
  call: (
    wx: Wx,
    answer: { success(value: Value): void; fail(why: { errMsg: string }): void; cancel(): void },
  ) => void,
) {
  // The promise is stored before it is awaited, so calls made at the same time share one
  // configuration. On failure it is cleared, or every later call would get the same old error.
  configured ??= configure()
  const wx = await configured.catch((error) => {
    configured = undefined
    throw error
  })
  return new Promise<Value>((success, failed) =>
    call(wx, {
      success,
      fail: ({ errMsg }) => failed(new PhoneError(errMsg)),
      cancel: () => failed(new PhoneError(cancelled)),
    }),
  )
}

let bridge: Promise<WeixinJSBridge> | undefined
/**
 * Has no time limit: where the bridge never comes, the promise stays open.
 */
const bridgeReady = () =>
  (bridge ??= new Promise((ready) => {
    const found = () => ready(window.WeixinJSBridge!)
    if (window.WeixinJSBridge) found()
    else document.addEventListener('WeixinJSBridgeReady', found, { once: true })
  }))

export const wechat: Phone = {
  ...browser,
  kind: 'wechat',
  // WeChat's browser downloads nothing; a picture is saved by a long press on it.
  savePicture: undefined,

  async wechatPay() {
    const weixin = await bridgeReady()
    // Returned only once the bridge is there, so paying itself needn't wait. Cancelling and
    // failing both resolve to false.
    return ({ appId, timeStamp, nonceStr, package: prepared, signType, paySign }) => {
      const payData = { appId, timeStamp, nonceStr, package: prepared, signType, paySign }
      return new Promise((settled) =>
        weixin.invoke('getBrandWCPayRequest', payData, ({ err_msg }) =>
          settled(err_msg === 'get_brand_wcpay_request:ok'),
        ),
      )
    }
  },

  async position() {
    const { latitude, longitude } = await ask<{ latitude: number; longitude: number }>((wx, answer) =>
      wx.getLocation({ type: 'gcj02', ...answer }),
    )
    return { latitude: Number(latitude), longitude: Number(longitude) }
  },
  showPlace: (place) => ask((wx, answer) => wx.openLocation({ ...place, scale: 28, infoUrl: '', ...answer })),

  async scan() {
    const scanned = ask<{ resultStr: string }>((wx, answer) =>
      wx.scanQRCode({ needResult: 1, scanType: ['qrCode', 'barCode'], ...answer }),
    )
    const { resultStr } = await scanned.catch(({ message }: Error) => {
      // Why WeChat doesn't allow it is nothing for those who want to scan.
      throw new PhoneError(message === cancelled ? cancelled : '微信扫码打不开')
    })
    return resultStr
  },

  // `desc` is taken out because the timeline's request has no such field. The calls run one after
  // the other, and if the first fails, the second isn't made.
  async sharePage({ desc, ...page }) {
    await ask((wx, answer) => wx.updateAppMessageShareData({ ...page, desc, ...answer }))
    await ask((wx, answer) => wx.updateTimelineShareData({ ...page, ...answer }))
  },
}
