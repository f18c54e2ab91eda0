import { mallAddress } from '../config'
import type { Numeric } from './entry'

/** No entry but a page of the server: it signs in through WeChat and comes back to `WechatLanding`. */
export const wechatLoginAddress = (store_id: Numeric) =>
  mallAddress(`/wechat-login?store_id=${encodeURIComponent(store_id)}&r=mobile/passport/login`)
