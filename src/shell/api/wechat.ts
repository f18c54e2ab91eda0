import { get, type Numeric } from './entry'

interface PageSignature {
  app_id: string
  timestamp: Numeric
  noncestr: string
  signature: string
}

export const wechat = {
  /** Lets a page use WeChat's services; `url` is its address up to the "#". */
  signature: get<{ url: string }, PageSignature>('/wechat/signature'),
}
