import type { MapPlace, SharedPage, WechatPayData } from '.'

/** The part of WeChat's services for pages that this app uses. */

interface Answered<Value = void> {
  success(value: Value): void
  fail(why: { errMsg: string }): void
  cancel(): void
}

export interface Wx {
  config(page: {
    debug: boolean
    appId: string
    timestamp: string | number
    nonceStr: string
    signature: string
    jsApiList: string[]
  }): void
  ready(done: () => void): void
  error(failed: (why: { errMsg: string }) => void): void
  getLocation(request: { type: 'gcj02' } & Answered<{ latitude: number; longitude: number }>): void
  openLocation(request: MapPlace & { scale: number; infoUrl: string } & Answered): void
  scanQRCode(request: { needResult: 1; scanType: string[] } & Answered<{ resultStr: string }>): void
  updateAppMessageShareData(request: SharedPage & Answered): void
  updateTimelineShareData(request: Omit<SharedPage, 'desc'> & Answered): void
}

export interface WeixinJSBridge {
  invoke(
    request: 'getBrandWCPayRequest',
    payData: WechatPayData,
    answered: (answer: { err_msg: string }) => void,
  ): void
}

declare global {
  interface Window {
    /** There once WeChat's script has come, which the start page doesn't wait for. */
    wx?: Wx
    /** There once the document has heard "WeixinJSBridgeReady". */
    WeixinJSBridge?: WeixinJSBridge
  }
}
