/*
 * Gives a page what it would find in WeChat. startWechat marks the user agent, puts `wx` on the
 * window and adds the menu, then sets up the payment bridge 50 ms later. The calls of `wx` answer
 * through the callbacks handed to them, some after a sheet or a map. `shared` carries the page's
 * words from updateAppMessageShareData to the menu.
 */
import type { SharedPage } from '../../../src/shell/phone'
import type { Wx } from '../../../src/shell/phone/wx'
import { addButton, condition } from './choices'
import { goodsAtHand, here, pay, showMap } from './services'
import { ask, element, show } from './sheet'

let shared: SharedPage | undefined
let ready = () => {}

const wx: Wx = {
  ready: (done) => (ready = done),
  error: () => {},
  // `ready` is read when the 20 ms are over, so a callback given just after config is still
  // called.
  config: () => setTimeout(() => ready(), 20),
  getLocation: ({ success, cancel }) => (condition('position') === 'denied' ? cancel() : success(here)),
  openLocation: ({ name, address, success }) => void showMap(name || address, address).then(() => success()),
  async scanQRCode({ success, cancel }) {
    const goods = await goodsAtHand()
    const place = await ask({ title: '扫一扫', note: '把条码放到镜头前' }, [
      ...goods.map(({ name }) => name),
      '取消',
    ])
    // 取消 stands after the goods, so its place finds none and cancels.
    if (goods[place]) success({ resultStr: `EAN_13,${goods[place].no}` })
    else cancel()
  },
  // The callbacks are taken out, so `shared` keeps only the page's words.
  updateAppMessageShareData({ success, fail, cancel, ...page }) {
    shared = page
    success()
  },
  updateTimelineShareData: ({ success }) => success(),
}

/** WeChat's own menu, which shares the page with the words that the page gave. */
function addMenu() {
  const menu = show(
    element('button', { type: 'button', className: 'view menu', ariaLabel: '微信菜单', textContent: '•••' }),
  )
  menu.onclick = () => {
    const { title, desc, imgUrl } = shared ?? {
      title: document.title,
      desc: location.href,
      imgUrl: undefined,
    }
    void ask({ title, note: desc, picture: imgUrl }, ['发送给朋友', '取消'])
  }
}

/** WeChat's browser: its mark, its services for pages, and its payment bridge a little later. */
export function startWechat() {
  Object.defineProperty(navigator, 'userAgent', { value: `${navigator.userAgent} MicroMessenger/8.0` })
  window.wx = wx
  addMenu()
  addButton(['position'])
  setTimeout(() => {
    window.WeixinJSBridge = {
      async invoke(_request, payData, answered) {
        const paid = await pay('微信支付', payData)
        answered({ err_msg: `get_brand_wcpay_request:${paid ? 'ok' : 'cancel'}` })
      },
    }
    // The bridge must be in place first, as a listener may pay at once.
    document.dispatchEvent(new Event('WeixinJSBridgeReady'))
  }, 50)
}
