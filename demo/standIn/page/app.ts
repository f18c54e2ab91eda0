/*
 * Plays the app package's runtime in a browser. startApp changes the user agent, draws a status
 * bar and the phone's button, then publishes plus on window and fires plusready. Most services in
 * plus answer through callbacks, and whether done or failed is called depends on the address or on
 * what is tapped in a sheet. The login and share services are single objects that hold their state
 * in their own fields until the page is reloaded.
 */
import type { ShareMessage } from '../../../src/shell/phone'
import type { Plus, PlusLoginService, PlusShareService } from '../../../src/shell/phone/plus'
import { addButton, choose, condition } from './choices'
import { here, openCamera, pay, showMap } from './services'
import { ask, element, show } from './sheet'
import { closeView, createPlayer, createView, currentView, hideView } from './views'

/**
 * Both reported to the app and used for the drawn bar, so the two agree.
 */
const barHeight = 44
const refused = { code: -2, message: '用户取消' }
const missing = { code: -1, message: '服务不可用' }

const weixinShare: PlusShareService = {
  id: 'weixin',
  authenticated: false,
  async authorize(done, failed) {
    const choice = await choose(
      'authorize',
      { title: '微信', note: '允许这个 App 分享到微信？' },
      { allowed: '允许', refused: '不允许' },
    )
    // getServices hands out this same object each time, so the permission lasts until it is asked
    // for again or the page is reloaded.
    weixinShare.authenticated = choice === 'allowed'
    if (weixinShare.authenticated) done()
    else failed(refused)
  },
  async send(message, done, failed) {
    // thumbs may be one address or a list; flat turns either into a list, whose first entry is
    // shown.
    const { title, content, thumbs, extra } = message as ShareMessage & { extra: { scene: string } }
    const to = extra.scene === 'WXSceneTimeline' ? '微信朋友圈' : '微信好友'
    const choice = await choose(
      'share',
      { title: `发送到${to}`, note: `${title}｜${content}`, picture: [thumbs].flat()[0] },
      { sent: '发送', cancelled: '取消' },
    )
    if (choice === 'sent') done()
    else failed(refused)
  },
}

const weixinUser = (openid: string, nickname: string) => ({
  openid,
  nickname,
  sex: 2,
  language: 'zh_CN',
  city: '洛阳',
  province: '河南',
  country: '中国',
  headimgurl: new URL('/pictures/panda.svg', location.href).href,
  privilege: [],
  unionid: `union-${openid}`,
})

const weixinLogin: PlusLoginService = {
  id: 'weixin',
  async login(done, failed) {
    const choice = await choose(
      'login',
      { title: '微信登录', note: '用哪个微信号登录？' },
      { member: '已经来过的微信号', newcomer: '第一次来的微信号', cancelled: '取消' },
    )
    if (choice === 'cancelled') return failed(refused)
    // Both fields are set before done, so its callback can read them from the service, and
    // getUserInfo has nothing left to fetch.
    weixinLogin.authResult = {}
    // The member's openid stays the same, while a newcomer's holds the current time and so differs
    // from one login to the next.
    weixinLogin.userInfo =
      choice === 'member'
        ? weixinUser('wechat-panda', '微信用户')
        : weixinUser(`wechat-${Date.now()}`, '山野来信')
    done({ target: {} })
  },
  getUserInfo: (done) => done(),
  logout(done) {
    delete weixinLogin.authResult
    done()
  },
}

const appleLogin: PlusLoginService = {
  id: 'apple',
  async login(done, failed) {
    const choice = await choose('login', { title: '通过 Apple 登录' }, { apple: '继续', cancelled: '取消' })
    if (choice === 'cancelled') return failed(refused)
    // The user's data travels in the event here, not on the service as with weixinLogin.
    done({ target: { userInfo: { openid: 'apple-demo' }, appleInfo: { fullName: { nickName: '' } } } })
  },
  getUserInfo: (done) => done(),
  logout: (done) => done(),
}

function leave() {
  // The sheets hang on the html element, not the body, so the question can still be shown after
  // this.
  document.body.replaceChildren()
  void ask({ title: 'App 已退出' }, ['重新打开']).then(() => location.reload())
}

const os = condition('os') ?? 'iOS'
/**
 * Does nothing until the app registers a key listener; each registration replaces the one before.
 */
let pressBack = () => {}

const plus: Plus = {
  os: { name: os },
  navigator: { isImmersedStatusbar: () => true, getStatusbarHeight: () => barHeight },
  push: { getClientInfo: () => ({ clientid: 'demo-phone' }) },
  payment:
    condition('pay') === 'missing'
      ? undefined
      : {
          // With no-list the payment service exists but fails to name its channels; with missing
          // there is no payment object at all.
          getChannels: (done, failed) =>
            condition('pay') === 'no-list' ? failed(missing) : done([{ id: 'alipay' }, { id: 'wxpay' }]),
          async request({ id }, payData, done, failed) {
            // After the choice silent, pay never settles, so neither callback runs.
            if (await pay(id === 'wxpay' ? '微信支付' : '支付宝', payData)) done()
            else failed(refused)
          },
        },
  share: {
    // A phone without WeChat gives an empty list, which is a success; no-list is a failure.
    getServices: (done, failed) =>
      condition('share') === 'no-list'
        ? failed(missing)
        : done(condition('share') === 'missing' ? [] : [weixinShare]),
  },
  oauth: { getServices: (done) => done([weixinLogin, appleLogin]) },
  nativeUI: {
    async actionSheet({ cancel, buttons }, tapped) {
      const place = await ask({ title: '' }, [...buttons.map(({ title }) => title), cancel])
      // Cancel is drawn last but reported as 0, and the buttons count from 1. With three buttons,
      // place 0 gives 1, place 2 gives 3, and cancel at place 3 gives 4 % 4 = 0.
      tapped({ index: (place + 1) % (buttons.length + 1) })
    },
  },
  geolocation: {
    getCurrentPosition: (done, failed) =>
      condition('position') === 'denied'
        ? failed({ code: 1, message: '没有定位权限' })
        : done({ coords: here }),
  },
  maps: {
    Point: class {
      constructor(
        readonly longitude: number,
        readonly latitude: number,
      ) {}
    },
    openSysMap: (_to, label) => void showMap(label, '从当前位置出发的路线'),
  },
  barcode: {
    QR: 0,
    EAN13: 1,
    EAN8: 2,
    UPCA: 5,
    CODE39: 8,
    CODE128: 10,
    create(_id, _kinds, place) {
      // There is nothing to close until start puts the camera's own function here.
      let close = () => {}
      return {
        start() {
          // onmarked is read at the tap, so it may be set after start. The 1 is EAN13 in the list
          // above.
          close = openCamera(place, ({ no }) => this.onmarked?.(1, no))
        },
        close: () => close(),
      }
    },
  },
  webview: { currentWebview: () => currentView, create: createView, close: closeView, hide: hideView },
  video: { createVideoPlayer: (_id, options) => createPlayer(options) },
  downloader: {
    createDownload: (address, _options, done) => ({
      async start() {
        // Nothing is stored: the address itself is passed on as the filename, with the status of
        // the answer.
        const answer = await fetch(address)
        done({ filename: address, start() {} }, answer.status)
      },
    }),
  },
  gallery: { save: (_path, done) => done() },
  key: { addEventListener: (_name, pressed) => (pressBack = pressed) },
  runtime: { quit: leave },
  ios: { importClass: () => undefined, invoke: (_target, method) => method === 'exit' && leave() },
}

/** The app package's runtime: its mark, its status bar over the page, and its services a little later. */
export function startApp() {
  const device = os === 'iOS' ? 'iPhone; CPU iPhone OS 17_0 like Mac OS X' : 'Linux; Android 14'
  // userAgent has no setter, so a property on navigator itself hides the inherited one.
  Object.defineProperty(navigator, 'userAgent', {
    value: `Mozilla/5.0 (${device}) AppleWebKit/605.1 Mobile Html5Plus/1.0`,
  })
  const time = new Date().toTimeString().slice(0, 5)
  show(
    element('div', { className: 'view bar' }, element('b', { textContent: time }), '5G ▮▮▮'),
  ).style.height = `${barHeight}px`
  // The arrow function looks up pressBack at the tap and so finds a listener registered after this
  // line.
  addButton(['pay', 'share', 'position'], { 按返回键: () => pressBack() })
  setTimeout(() => {
    // plus has to be in place before the event, as listeners may use it at once.
    window.plus = plus
    document.dispatchEvent(new Event('plusready'))
  }, 50)
}
