/*
 * Adapts the app package's runtime to the `Phone` interface that the screens use. `openRuntime`
 * waits for the runtime object, then `runtime` builds the phone around it and takes over the Back
 * key. Calls with two callbacks go through `ask`, which makes a promise of them and turns a
 * failure into a `PhoneError`. Services found by the runtime are wrapped one by one, with getters
 * where their state can change later. The player and the second view are mixed in from
 * `secondView`.
 */
import type { LoginService, PaymentChannel, Phone, ShareService } from '.'
import { closeLayer } from '../screens/layers'
import { PhoneError } from './error'
import { lineCode } from './lineCode'
import type {
  Failure,
  Plus,
  PlusChannel,
  PlusDownload,
  PlusLogin,
  PlusLoginService,
  PlusPosition,
  PlusShareService,
} from './plus'
import { secondView } from './secondView'

/** The services of the app package; none when its runtime doesn't come. */
export async function openRuntime(): Promise<Phone | undefined> {
  if (!window.plus) {
    // Whichever comes first ends the wait, the event or five seconds; the later one resolves a
    // settled promise and does nothing. So startup outside a working package is held up by five
    // seconds at most.
    await new Promise((ready) => {
      document.addEventListener('plusready', ready, { once: true })
      setTimeout(ready, 5000)
    })
  }
  return window.plus && runtime(window.plus)
}

/** The runtime answers through two callbacks. */
const ask = <Value = void>(call: (done: (value: Value) => void, failed: (why: Failure) => void) => void) =>
  new Promise<Value>((done, failed) =>
    call(done, ({ message, code }) => failed(new PhoneError(message, code))),
  )

/**
 * Gets `payment` as an argument of its own because a package may lack it; `runtime` then leaves
 * `paymentChannels` undefined instead of offering an empty list.
 */
const paymentChannels = (payment: NonNullable<Plus['payment']>) => async (): Promise<PaymentChannel[]> => {
  const channels = await ask<PlusChannel[]>((done, failed) => payment.getChannels(done, failed))
  return channels.map((channel) => ({
    id: channel.id,
    // Never rejects on a failure the runtime reports: a cancelled payment and a failed one both
    // come out as false.
    pay: (payData) =>
      ask((done, failed) => payment.request(channel, payData, done, failed)).then(
        () => true,
        () => false,
      ),
  }))
}

function runtime(plus: Plus): Phone {
  const shareServiceOf = (service: PlusShareService): ShareService => ({
    id: service.id,
    // Read from the service at each access, since `authorize` may change it after the wrapper was
    // made; a copied value would stay as it was.
    get authenticated() {
      return service.authenticated
    },
    authorize: () => ask((done, failed) => service.authorize(done, failed)),
    send: (message) => ask((done, failed) => service.send(message, done, failed)),
  })

  const loginServiceOf = (service: PlusLoginService): LoginService => ({
    id: service.id,
    get authorized() {
      return !!service.authResult
    },
    async login() {
      const options = service.id === 'apple' ? { scope: 'email' } : undefined
      return (await ask<PlusLogin>((done, failed) => service.login(done, failed, options))).target
    },
    async userInfo() {
      // The answer itself is empty. The runtime puts the data on the service, so `userInfo` must
      // be read after this wait and not before.
      await ask((done, failed) => service.getUserInfo(done, failed))
      return service.userInfo!
    },
    logout: () => ask((done, failed) => service.logout(done, failed)),
  })

  async function position() {
    const { coords } = await ask<PlusPosition>((done, failed) =>
      plus.geolocation.getCurrentPosition(done, failed, { timeout: 10_000 }),
    )
    return { latitude: coords.latitude, longitude: coords.longitude }
  }

  function quit() {
    if (plus.os.name !== 'iOS') return plus.runtime.quit()
    // An app can't quit there, but its main thread can be ended.
    const mainThread = plus.ios.invoke(plus.ios.importClass('NSThread'), 'mainThread')
    plus.ios.invoke(mainThread, 'exit')
  }

  // Without a listener the Back key ends the app, on whatever screen.
  plus.key.addEventListener('backbutton', () => {
    // The order matters: an open layer uses up the key press, and only without one does the screen
    // go back. The router keeps the previous address in `history.state.back`, which is null on the
    // first entry, and there Back quits the app.
    if (closeLayer()) return
    if (history.state.back) history.back()
    else quit()
  })

  return {
    kind: 'app',
    os: plus.os.name,
    get clientId() {
      // Asked for at each read; an id that is null or missing becomes an empty string.
      return plus.push.getClientInfo().clientid ?? ''
    },
    statusHeight: plus.navigator.isImmersedStatusbar() ? plus.navigator.getStatusbarHeight() : 0,

    paymentChannels: plus.payment && paymentChannels(plus.payment),
    shareServices: async () =>
      (await ask<PlusShareService[]>((done, failed) => plus.share.getServices(done, failed))).map(
        shareServiceOf,
      ),
    loginServices: async () =>
      (await ask<PlusLoginService[]>((done, failed) => plus.oauth.getServices(done, failed))).map(
        loginServiceOf,
      ),
    actionSheet: (titles, cancel) =>
      new Promise((tapped) => {
        const buttons = titles.map((title) => ({ title }))
        // The sheet counts its titles from 1 and gives 0 for cancel. A negative index counts as
        // cancel too: -1 becomes 0, while 2 stays 2, the second title.
        plus.nativeUI.actionSheet({ cancel, buttons }, ({ index }) => tapped(Math.max(0, index)))
      }),

    position,
    async showPlace(place) {
      // Without a position the route starts at the place itself, so the map still opens.
      const from = await position().catch(() => place)
      const point = (at: typeof from) => new plus.maps.Point(at.longitude, at.latitude)
      plus.maps.openSysMap(point(place), place.address || place.name, point(from))
    },

    scan: (area, signal) =>
      new Promise((found, failed) => {
        // Measured once, when scanning starts: the camera is a native view laid over the page at
        // these pixels, and it doesn't follow the element afterwards.
        const { top, left, width, height } = area.getBoundingClientRect()
        const { QR, EAN13, EAN8, UPCA, CODE39, CODE128 } = plus.barcode
        const camera = plus.barcode.create('scanner', [QR, EAN13, EAN8, UPCA, CODE39, CODE128], {
          top: `${top}px`,
          left: `${left}px`,
          width: `${width}px`,
          height: `${height}px`,
        })
        // Closes the camera before the promise settles. Without a code, as on abort, the scan
        // resolves to undefined and doesn't reject.
        const end = (code?: string) => {
          camera.close()
          found(code)
        }
        // A QR text passes unchanged, while a bar code such as 12345678 becomes
        // "BARCODE,12345678", so screens find the number in the second field either way.
        camera.onmarked = (kind, code) => end(kind === QR ? code : lineCode(code))
        camera.onerror = ({ code }) => {
          camera.close()
          failed(new PhoneError('相机打不开', code))
        }
        signal.addEventListener('abort', () => end())
        plus.webview.currentWebview().append(camera)
        camera.start()
      }),

    ...secondView(plus),

    async savePicture(address) {
      const file = await new Promise<PlusDownload>((done, failed) =>
        plus.downloader
          .createDownload(new URL(address, location.href).href, {}, (download, status) =>
            status === 200 ? done(download) : failed(new PhoneError('图片下载失败', status)),
          )
          .start(),
      )
      // Reached only after a download with status 200; any other status has already rejected with
      // a `PhoneError` that carries it.
      await ask((done, failed) => plus.gallery.save(file.filename!, done, failed))
    },

    quit,
  }
}
