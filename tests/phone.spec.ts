import { bundle, type PhoneAddress } from '../demo/standIn/script'
import type { bus, ws } from '../src/live/service/chat'
import { ApiTable, expect, expectWechatToShare, test } from './app'

const goods = '/pages/goods/goods?id=1'

/**
 * Set by `showCode` on the page's window, so that a test can ask later whether the stream is still
 * running.
 */
declare const camera: MediaStream
/** Gives the page a camera that looks at a bar code: the widths of its bars and gaps in turn. */
function showCode(widths: string) {
  const paper = document.createElement('canvas')
  Object.assign(paper, { width: 640, height: 480 })
  const pen = paper.getContext('2d')!
  const draw = () => {
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, 640, 480)
    pen.fillStyle = '#000'
    // The widths used below add up to 95, which at 4 pixels each makes 380. Starting at 130 leaves
    // the same white margin on both sides of the 640.
    let left = 130
    for (const [place, width] of [...widths].entries()) {
      // Even places are bars and odd ones gaps. A gap paints nothing, but it moves `left` on like
      // a bar.
      if (place % 2 === 0) pen.fillRect(left, 120, Number(width) * 4, 240)
      left += Number(width) * 4
    }
  }
  // A canvas stream gives a new frame only after the canvas is painted, so the same picture is
  // drawn again and again.
  setInterval(draw, 50)
  // Whatever the scanner asks for, it gets the canvas as its camera, and the same stream is kept
  // on the window.
  navigator.mediaDevices.getUserMedia = async () =>
    Object.assign(window, { camera: paper.captureStream(20) }).camera
}

test.describe('sharing through the phone', () => {
  test('a goods goes to the friend that was chosen', async ({ open, page }) => {
    await open(goods, { on: { phone: 'app' } })
    await page.getByRole('button', { name: '分享' }).click()
    await page.getByRole('button', { name: '分享给朋友' }).click()
    await page.getByRole('button', { name: '分享到微信朋友圈' }).click()
    // The phone hasn't been told how to answer, so it asks for permission before its own sheet
    // opens. The rows below settle that answer beforehand.
    await page.getByRole('button', { name: '允许', exact: true }).click()
    const sheet = page.getByRole('dialog', { name: '发送到微信朋友圈' })
    await expect(sheet).toContainText('洛川红富士苹果')
    await sheet.getByRole('button', { name: '发送' }).click()
    await expect(page.getByText('分享成功!')).toBeVisible()
  })

  // Each row is what the phone does and the message that follows. A cancelled share, a refused
  // permission and a missing service must not be mixed up.
  const outcomes: [Omit<PhoneAddress, 'phone'>, string][] = [
    [{ authorize: 'allowed', share: 'cancelled' }, '分享失败!'],
    [{ authorize: 'refused' }, '认证授权失败!'],
    [{ share: 'missing' }, '无效的分享服务!'],
  ]
  for (const [choices, toast] of outcomes) {
    test(`${Object.values(choices).join(', ')}: ${toast}`, async ({ open, page }) => {
      await open(goods, { on: { phone: 'app', ...choices } })
      await page.getByRole('button', { name: '分享' }).click()
      await page.getByRole('button', { name: '分享给朋友' }).click()
      await page.getByRole('button', { name: '发送给微信好友' }).click()
      await expect(page.getByText(toast)).toBeVisible()
    })
  }

  test('a phone that cannot list its services says so', async ({ open, page }) => {
    await open(goods, { on: { phone: 'app', share: 'no-list' } })
    // The message comes on opening the goods, before any share button is touched.
    await expect(page.getByText('获取分享服务列表失败!')).toBeVisible()
  })
})

test("WeChat's menu leaves the screen's own buttons free", async ({ open, page }) => {
  await open('/points/sign-in', { as: 50, on: { phone: 'wechat' } })
  // A click fails when something else lies over the button, so this also proves that the menu
  // doesn't cover it.
  await page.getByRole('button', { name: '规则' }).click()
  await expect(page.getByText('签到以当天日期为准')).toBeVisible()
})

test("WeChat's menu shares the screen that is shown, also after Back", async ({ open, page, mall }) => {
  await open(goods, { on: { phone: 'wechat' } })
  const shared = (title: string) => expectWechatToShare(page, title)
  await shared('洛川红富士苹果')
  // Changing the part after the # moves to another goods without loading the page again.
  await page.evaluate(() => (location.hash = '#/pages/goods/goods?id=2'))
  await shared('青苹果')
  await page.goBack()
  await shared('洛川红富士苹果')
  // One signature serves the three screens. It is asked for the address without its # part, which
  // stays the same as the screens change.
  expect(mall.sent(ApiTable.wechat.signature)).toEqual([{ url: page.url().split('#')[0] }])
})

test('shops are asked for near the phone, and from nowhere when it may not tell', async ({ open, mall }) => {
  // Until the first request has come there is nothing to look at; the empty object lets the poll
  // try again.
  const asked = () => mall.sent(ApiTable.default.shop_list)[0] ?? {}
  await open('/stores/shops', { on: { phone: 'app' } })
  await expect.poll(asked).toMatchObject({ longitude: '112.46403', latitude: '34.61866' })
  // Cleared so that the first request found is the one of the second visit. Without a position
  // both coordinates are sent as '0'.
  mall.requests.length = 0
  await open('/stores/shops', { on: { phone: 'app', position: 'denied' } })
  await expect.poll(asked).toMatchObject({ longitude: '0', latitude: '0' })
})

test.describe('the scanner', () => {
  test('reads a bar code with the camera, and lets go of it', async ({ open, page, mall }) => {
    // Runs before the page's own scripts, so the camera is already replaced when the scanner asks
    // for it.
    await page.addInitScript(showCode, '11131121123122222121411113211111123111141312121331122122111')
    await open('/checkout/offline-cart', { as: 1 })
    await page.getByRole('button', { name: '扫一扫' }).click()
    await expect.poll(() => mall.sent(ApiTable.cart.goods_by_no)).toEqual([{ no: '6901234567892' }])
    await expect(page.getByRole('dialog', { name: '扫一扫' })).toBeHidden()
    // A stream is active while one of its tracks runs, so false means that the scanner has stopped
    // the camera.
    expect(await page.evaluate(() => camera.active)).toBe(false)
  })

  test('takes a typed number where there is no camera, and closes with Back', async ({
    open,
    page,
    mall,
  }) => {
    await open('/checkout/offline-cart', { as: 1 })
    const scanner = page.getByRole('dialog', { name: '扫一扫' })
    await page.getByRole('button', { name: '扫一扫' }).click()
    await expect(scanner).toContainText('相机打不开')
    // Back has to close the scanner and stay on the cart, where the next line opens it again.
    await page.goBack()
    await expect(scanner).toBeHidden()
    await page.getByRole('button', { name: '扫一扫' }).click()
    await scanner.getByLabel(/商品编号/).fill('6900001000')
    await scanner.getByRole('button', { name: '确定' }).click()
    await expect.poll(() => mall.sent(ApiTable.cart.goods_by_no)).toEqual([{ no: '6900001000' }])
  })

  test("says in words that WeChat doesn't open its own", async ({ open, page, mall }) => {
    // Without a signature WeChat's own scanner can't be set up, so the app has to explain that and
    // offer typing.
    mall.force(ApiTable.wechat.signature, 'lost', 9)
    await open('/checkout/offline-cart', { as: 1, on: { phone: 'wechat' } })
    await page.getByRole('button', { name: '扫一扫' }).click()
    await expect(page.getByRole('alert')).toHaveText('微信扫码打不开，可以在下面输入编号')
  })
})

test('a login that the phone lets expire is asked for again', async ({ open, page }) => {
  await open('/order/list', { as: 1, on: { phone: 'app' } })
  await page.getByRole('button', { name: '模拟手机' }).click()
  await page.getByRole('button', { name: '让登录过期' }).click()
  // The page may not notice the lost login by itself; changing the tab needs the orders, and that
  // leads to the sign-in.
  await page.getByRole('tab', { name: '待收货' }).click()
  await expect(page).toHaveURL(/#\/account\/login/)
})

test("the phone's Back key closes what is open, and ends the app on its first screen", async ({
  open,
  page,
}) => {
  await open(goods, { on: { phone: 'app', os: 'Android' } })
  // The key belongs to the simulated phone, not to the browser, so it is pressed through the
  // phone's panel. The first press closes the sheet; the second finds nothing open and no earlier
  // screen, and ends the app.
  const pressBack = async () => {
    await page.getByRole('button', { name: '模拟手机' }).click()
    await page.getByRole('button', { name: '按返回键' }).click()
  }
  const sheet = page.getByRole('button', { name: '分享给朋友' })
  await page.getByRole('button', { name: '分享' }).click()
  await expect(sheet).toBeVisible()
  await pressBack()
  await expect(sheet).toBeHidden()
  await pressBack()
  await expect(page.getByRole('dialog', { name: 'App 已退出' })).toBeVisible()
})

test('the chat comes back after a lost connection, and sends again what may not have arrived', async ({
  page,
}) => {
  const frames: string[][] = []
  await page.routeWebSocket('ws://chat.test/', (socket) => {
    const heard: string[] = []
    // `push` returns the new length, so the connections count from 1. On the first one `heard[1]`
    // is the first message, after the greeting in `heard[0]`.
    const connection = frames.push(heard)
    socket.onMessage((frame) => {
      heard.push(String(frame))
      // The greeting and both messages have to be in before the answer. The second connection gets
      // just two frames and therefore stays open without one.
      if (heard.length < 3) return
      // The first connection breaks when the mall has got everything and told only the half of it.
      const { params } = JSON.parse(heard[connection]!) as { params: { message: string } }
      socket.send(
        JSON.stringify({
          method: 'message.text',
          params: { ...params, id: 7, identity: 'user', no: connection },
        }),
      )
      if (connection === 1) void socket.close()
    })
  })
  await page.clock.install()
  await page.goto('/')
  // The service is bundled to one script and imported from a blob, so it runs alone in the page.
  const script = await bundle('src/live/service/chat.ts')
  // A handle keeps the list alive in the page, so events that come after this call can still be
  // read from it.
  const happened = await page.evaluateHandle(async (code) => {
    const url = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }))
    const chat = (await import(url)) as { bus: typeof bus; ws: typeof ws }
    const events: string[] = []
    chat.bus.on(
      '*',
      (name, value) => void events.push(name === 'waiting' ? `waiting ${String(value)}` : name),
    )
    chat.ws.init('ws://chat.test/', 482019, 7, '/me.svg', '小满')
    // Both messages are given before the socket is open. They wait, which the count of 1 and then
    // 2 shows, and go out after the greeting.
    for (const message of ['在吗', '你好']) chat.ws.send(JSON.stringify({ params: { message }, id: 7 }))
    return events
  }, script)
  // The connection must have closed before the clock is moved on, or the wait for the next try
  // wouldn't have begun.
  await expect.poll(() => happened.jsonValue()).toContain('close')
  await page.clock.runFor(1000)
  await expect.poll(() => frames[1]?.length).toBe(2)
  const messages = frames.map((heard) =>
    heard.map((frame) => (JSON.parse(frame) as { params: object }).params),
  )
  const me = { number: 482019, name: '小满', avatar: '/me.svg' }
  // The second greeting carries `last: 1`, the `no` of the message that was confirmed. 你好 was
  // received but never confirmed, so it is sent again, while 在吗 is not.
  expect(messages).toEqual([
    [me, { message: '在吗' }, { message: '你好' }],
    [{ ...me, last: 1 }, { message: '你好' }],
  ])
  expect(await happened.jsonValue()).toEqual([
    'waiting 0',
    'waiting 1',
    'waiting 2',
    // What goes out is noted first.
    'waiting 2',
    'open',
    'waiting 1',
    'message',
    'close',
    'reconnect',
    'waiting 1',
    'open',
  ])
})
