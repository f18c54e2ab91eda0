/*
 * Tests shared parts of the app on small screens built just for this purpose, beside a few direct
 * tests of plain functions. The build runs before the tests, and the app fixture then serves its
 * output through the `dist` option. Answers come from the demo mall, or from routes set up in the
 * test when their number or moment matters. Where time counts, the browser's clock is replaced
 * before the screen opens.
 */
import type { Page } from '@playwright/test'
import { execFileSync } from 'node:child_process'
import type { PhoneAddress } from '../demo/standIn/script'
import { refusalOf, sift } from '../src/shell/forms/chosenFiles'
import { useLikeMemory } from '../src/shell/member/useLikeMemory'
import { ApiTable, expect, tap, test } from './app'
import { drag } from './finger'

// One worker builds the screens that show the parts, and then tests them.
const dist = 'node_modules/.cache/parts'
// In this mode the tests of the file run in order in one worker, so parallel workers do not build
// into the same folder at once.
test.describe.configure({ mode: 'default' })
test.use({ dist })
test.beforeAll(() => {
  const options = ['--config', 'tests/parts/vite.config.ts', '--outDir', dist, '--logLevel', 'error']
  // The call blocks until the build has ended and throws when it fails, so no test starts on a
  // half-written folder.
  execFileSync('npx', ['vite', 'build', ...options])
})

const upload_image = ApiTable.default.upload_image
const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
/**
 * Pads the picture with zero bytes up to exactly `size`, which lets a test recognise a file by its
 * length. `size` must not be below the length of `dot`, since a buffer cannot have a negative
 * length.
 */
const picture = (name: string, size = dot.length) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.concat([dot, Buffer.alloc(size - dot.length)]),
})

/**
 * A drag of 240 pixels to the left at the height `y`, which brings the next picture.
 */
const swipeLeft = (page: Page, y: number) => drag(page, [300, y], [60, y])

test.describe('choosing files', () => {
  // Extensions are compared with their case: 'JPG' is listed beside 'jpg', but 'PNG' is not, so
  // a.PNG is refused below. The size limit is 1024 × 1024 bytes and is itself still allowed.
  const rules = { types: ['jpg', 'png', 'JPG'], maxSize: 1048576 }
  const file = (name: string, size = 1) => new File([new Uint8Array(size)], name)

  test('extension and size decide', () => {
    // What follows the last dot decides, so a.b.png passes and png.exe does not. A name without a
    // dot counts as a whole, so png passes. 1048577 is one byte too many.
    for (const [name, size, refusal] of [
      ['a.b.png', 1048576, undefined],
      ['png', 1, undefined],
      ['大图.png', 1048577, '文件“大图.png”不能超过1M'],
      ['a.PNG', 1, '文件“a.PNG”类型不符合要求'],
      ['png.exe', 1, '文件“png.exe”类型不符合要求'],
    ] as const) {
      expect(refusalOf(file(name, size), rules)).toBe(refusal)
    }
  })

  // The two numbers are how many pictures are there already and how many are allowed. 4 + 2 = 6
  // just fits, while 5 + 2 = 7 refuses the whole choice. In the first case c.png is not taken
  // although it is valid, because it comes after the refused b.gif.
  test('a choice is taken up to the first refused file, and not at all when it is too large', () => {
    const [a, b, c] = [file('a.png'), file('b.gif'), file('c.png')]
    expect(sift([a, b, c], 3, 6, rules)).toEqual({ taken: [a], refusal: '文件“b.gif”类型不符合要求' })
    expect(sift([a, c], 4, 6, rules)).toEqual({ taken: [a, c] })
    expect(sift([a, c], 5, 6, rules)).toEqual({
      taken: [],
      refusal: '上传图片数目不可以超过6张，请重新选择',
    })
  })
})

test.describe('pictures of a form', () => {
  test('are uploaded when chosen, a failed one by another tap', async ({ open, page, mall }) => {
    // One forced refusal meets the first upload; the repeat by a tap gets the normal answer.
    mall.force(upload_image, { code: 1, msg: '图片无法识别' })
    await open('/form')
    await page.locator('.van-uploader input').setInputFiles([picture('a.png')])
    await expect(page.getByText('图片无法识别')).toBeVisible()
    await page.getByText('轻触重试').tap()
    await expect(page.getByText('轻触重试')).toBeHidden()
    await page.getByRole('button', { name: '提交' }).tap()
    await expect(page.getByLabel('结果')).toHaveText(/^\/uploads\/\S+$/)
    // The failed upload and its repeat. The submit in between sends no third one, as the picture
    // is with the mall already.
    expect(mall.sent(upload_image)).toHaveLength(2)
  })

  test('can wait for the submit, which goes on only when the mall has them all, in their order', async ({
    open,
    page,
    mall,
  }) => {
    // With `late=1` choosing sends nothing, and the uploads begin with the submit.
    await open('/form?late=1')
    const chosen = [picture('a.png', 100), picture('b.png', 200), picture('c.png', 300)]
    await page.locator('.van-uploader input').setInputFiles(chosen)
    // Takes out b.png, which leaves the files of 100 and 300 bytes.
    await page.getByRole('button', { name: '删除' }).nth(1).tap()
    await expect(page.getByRole('button', { name: '删除' })).toHaveCount(2)
    expect(mall.sent(upload_image)).toHaveLength(0)

    let answerFirst = () => {}
    // Two answers are lined up: the first upload hangs until `answerFirst` is called, the second
    // is refused. The refusal shows while the first is still open, so the uploads do not wait for
    // each other.
    mall.force(upload_image, new Promise<void>((answer) => (answerFirst = answer)))
    mall.force(upload_image, { code: 1, msg: '图片无法识别' })
    await page.getByRole('button', { name: '提交' }).tap()
    await expect(page.getByText('图片无法识别')).toBeVisible()
    answerFirst()
    await expect(page.getByText('轻触重试')).toBeVisible()
    // One picture is missing, so the submit has not gone on, although the other upload has
    // succeeded by now.
    await expect(page.getByLabel('结果')).toHaveText('')

    await page.getByRole('button', { name: '提交' }).tap()
    await expect(page.getByLabel('结果')).toHaveText(/uploads.* .*uploads/)
    // Two uploads at the first submit and one at the second: only the failed picture is sent
    // again.
    expect(mall.sent(upload_image)).toHaveLength(3)
    const addresses = (await page.getByLabel('结果').innerText()).split(' ')
    // Reads the stored files back and compares their lengths. 100 before 300 proves that the order
    // of choosing is kept, although the second picture arrived last after a failure.
    const sizes = addresses.map(async (address) => (await (await page.request.get(address)).body()).length)
    expect(await Promise.all(sizes)).toEqual([100, 300])
  })

  test('a single picture takes the place of the old one, which stays when the upload fails', async ({
    open,
    page,
    mall,
  }) => {
    await open('/form')
    await page.getByLabel('请选择图片').setInputFiles(picture('logo.png'))
    const logo = page.getByRole('img', { name: '店铺头像' })
    await expect(logo).toBeVisible()
    const address = await logo.getAttribute('src')
    // Forced only after the first picture is in place, so that it is the replacement that fails.
    mall.force(upload_image, { code: 1, msg: '图片无法识别' })
    // The input is found through the label that now holds the picture.
    await page.locator('label', { has: logo }).locator('input').setInputFiles(picture('other.png'))
    await expect(page.getByText('图片无法识别')).toBeVisible()
    await expect(logo).toHaveAttribute('src', address!)
  })
})

test.describe('a goods screen', () => {
  /** Three pages of reviews. */
  async function answerComments(page: Page) {
    // Collects the page number of each request. The caller gets this very array, which goes on
    // filling while the test runs.
    const asked: string[] = []
    await page.route('**/api/parts/comments*', (route) => {
      asked.push(new URL(route.request().url()).searchParams.get('page')!)
      const list = Array.from({ length: 10 }, (_, row) => ({
        avatar_url: '/pictures/cat-face.svg',
        nickname: `买家${asked.length}-${row}`,
        addtime: '2026-05-01',
        content: '很新鲜',
        pic_list: row ? [] : ['/pictures/lemon.svg', '/pictures/peach.svg'],
      }))
      // One count comes as text, to see that 差评(3) is shown just like the numeric ones.
      const comment_count = { score_all: 30, score_3: 20, score_2: 7, score_1: '3' }
      return route.fulfill({ json: { code: 0, msg: '', data: { list, comment_count, page_count: 3 } } })
    })
    return asked
  }
  const modal = (page: Page) => page.getByRole('dialog', { name: '大图' })

  test('shows its pictures at full size, from the one that was tapped', async ({ open, page }) => {
    await open()
    await page.getByText('商品').tap()
    await expect(page.getByText('1 / 3')).toBeVisible()
    await swipeLeft(page, 200)
    await expect(page.getByText('2 / 3')).toBeVisible()

    await page.getByLabel('放大第 2 张图片').tap()
    await expect(modal(page).locator('img[src*=cherries]')).toBeInViewport()
    // Swipe and check are repeated as one step until the picture is in view. The short timeout
    // lets a swipe without effect be tried again soon.
    await expect(async () => {
      await swipeLeft(page, 400)
      await expect(modal(page).locator('img[src*=grapes]')).toBeInViewport({ timeout: 1000 })
    }).toPass()
    await modal(page).locator('img[src*=grapes]').tap()
    await expect(modal(page)).toBeHidden()

    await page.getByLabel('放大第 2 张图片').tap()
    await expect(modal(page)).toBeVisible()
    // Back takes away just the layer, and the address stays that of the goods. The next Back
    // leaves the screen, so the layer closed by a tap earlier has left no entry in the history.
    await page.goBack()
    await expect(modal(page)).toBeHidden()
    await expect(page).toHaveURL(/goods/)
    await page.goBack()
    await expect(page.getByText('表单')).toBeVisible()
  })

  test('plays its video over the screen, and stops it when the screen is left', async ({ open, page }) => {
    await open()
    await page.getByText('商品').tap()
    // Gives the body an inline style of its own. The end of the test checks that exactly this
    // style is left once the screen with the video is gone.
    await page.evaluate(() => (document.body.style.color = 'teal'))
    const video = page.locator('video')
    const paused = () => video.evaluate((player: HTMLVideoElement) => player.paused)

    await page.getByLabel('播放视频').tap()
    await expect(video).toBeInViewport()
    await expect(modal(page)).toBeHidden()
    // Playing starts asynchronously, so the state is polled and not read once.
    await expect.poll(paused).toBe(false)
    await page.getByLabel('关闭视频').tap()
    await expect(video).toBeHidden()
    expect(await paused()).toBe(true)

    await page.getByLabel('播放视频').tap()
    await expect.poll(paused).toBe(false)
    // Leaving the screen removes the video from the page, where a locator would not find it any
    // more. The handle still reaches the element, so its state can be read.
    const player = await video.elementHandle()
    await page.evaluate(() => (location.hash = '/form'))
    await expect(page.getByText('定位')).toBeVisible()
    expect(await player!.evaluate((element) => (element as HTMLVideoElement).paused)).toBe(true)
    await expect(page.locator('body')).toHaveCSS('overflow', 'visible')
    await expect(page.locator('body')).toHaveAttribute('style', 'color: teal;')
  })

  // Scrolling to the end is what asks for more reviews, but it must do so only on the tab that
  // shows them. The array of page numbers reveals any request made too early.
  test('loads reviews only while they are shown', async ({ open, page }) => {
    const asked = await answerComments(page)
    const toEnd = () => page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await open('/goods')
    await expect(page.getByText('当季草莓')).toBeVisible()
    await toEnd()
    await page.getByRole('tab', { name: '评价' }).tap()
    await expect(page.getByText('差评(3)')).toBeVisible()
    expect(asked).toEqual(['1'])

    await page.getByRole('tab', { name: '商品详情' }).tap()
    await toEnd()
    await page.getByRole('tab', { name: '评价' }).tap()
    await toEnd()
    await expect(page.getByText('买家2-9')).toBeVisible()
    // Scrolling under 商品详情 asked for nothing; the second page came with the scrolling under 评价.
    expect(asked).toEqual(['1', '2'])

    await page.getByRole('article').first().getByLabel('放大第 2 张图片').tap()
    await expect(modal(page).locator('img[src*=peach]')).toBeInViewport()
  })
})

test('a place is picked on the map, and on nobody else’s word', async ({ open, page }) => {
  await open()
  await page.getByText('表单').tap()
  // Filled in to show later that opening the map and going back leaves the form as it was.
  await page.getByLabel('收货人').fill('林小满')
  const map = page.getByRole('dialog', { name: '选择位置' })
  const place = page.getByLabel('地点')

  await page.getByText('定位').tap()
  await expect(page.frameLocator('iframe').getByText('科技大厦').first()).toBeVisible()
  // Two messages that look like a picked place but do not come from the map. The first has the
  // page's own origin, the second names the origin of the map but the page's window as its source.
  // Neither may fill in the place, so checking the origin alone is not enough.
  await page.evaluate(() => {
    const message = {
      module: 'locationPicker',
      latlng: { lat: 1, lng: 2 },
      poiaddress: '别处',
      poiname: '别处',
    }
    postMessage(message, '*')
    const origin = new URL(document.querySelector('iframe')!.src).origin
    dispatchEvent(new MessageEvent('message', { data: message, origin, source: window }))
  })
  await page.goBack()
  await expect(map).toBeHidden()
  await expect(page.getByLabel('收货人')).toHaveValue('林小满')
  await expect(place).toHaveText('')

  await page.getByText('定位').tap()
  const service = page.frameLocator('iframe')
  await service.getByLabel('搜索地点').fill('图书')
  await service.getByRole('button', { name: '新区图书馆' }).tap()
  await service.getByRole('button', { name: '确定' }).click({ force: true })
  await expect(map).toBeHidden()
  await expect(place).toHaveText('新区图书馆 112.46823')
})

test('a code is shown until somebody taps, or goes back, on the app’s first screen too', async ({
  open,
  page,
}) => {
  await open('/form')
  const layer = page.getByRole('dialog', { name: '请向店员出示' })
  // Both ways of closing are tried on the same screen, each after opening the layer anew. As the
  // form was opened directly, Back works here without an earlier screen.
  for (const close of [() => layer.getByRole('img').tap(), () => page.goBack()]) {
    await page.getByRole('button', { name: '核销二维码' }).tap()
    await expect(layer).toBeVisible()
    await close()
    await expect(layer).toBeHidden()
  }
  await expect(page.getByText('定位')).toBeVisible()
})

test('what is picked on another screen arrives when the user is back', async ({ open, page }) => {
  await open('/form')
  await page.getByRole('link', { name: '添加商品' }).tap()
  // No Back follows in the test: the choice itself returns to the form, which then shows the
  // picked number.
  await page.getByRole('button', { name: '选这个' }).tap()
  await expect(page.getByLabel('商品编号')).toHaveText('7')
})

test('a calendar, count-downs, two equal ways on, and more rows by a tap', async ({ open, page }) => {
  // Installed before the opening, so that the page takes its date and its timers from this clock.
  // That is why the 3 tapped below means 2026-12-03.
  await page.clock.install({ time: new Date('2026-12-31T10:00:00+08:00') })
  await page.route('**/api/parts/log?p=2', (route) =>
    route.fulfill({ json: { code: 0, msg: '', data: { list: [{ text: '购物消费' }], page_count: 2 } } }),
  )
  await open('/pieces')
  await page.getByText('3', { exact: true }).first().click()
  await expect(page.getByLabel('日期')).toHaveText('2026-12-03')
  // The last digit of the seconds is left open, because the installed clock keeps running while
  // the page loads.
  await expect(page.getByRole('timer').first()).toHaveText(/^27:03:0/)
  // At its end after two seconds, and again after 2, 4, 8, 16, 32, 60 and 60 more.
  await expect(page.getByLabel('结束')).toHaveText('0')
  // Each pair is the time to let pass and the total of reports after it. The first step of 3 goes
  // one second past the end at 2, and this lead remains: the totals 5, 9 and 17 each lie one
  // second after a report at 4, 8 and 16.
  for (const [seconds, reports] of [
    [3, 1],
    [2, 2],
    [4, 3],
    [8, 4],
    [16, 5],
    [32, 6],
    [60, 7],
    [60, 8],
  ] as const) {
    await page.clock.runFor(seconds * 1000)
    await expect(page.getByLabel('结束')).toHaveText(String(reports))
  }
  await tap(page, '联系商家')
  await expect(page.getByText('商家未绑定手机号')).toBeVisible()
  await tap(page, '我知道了')

  await tap(page, '支付')
  await tap(page, '线上支付')
  await expect(page.getByText('选择线上支付方式')).toBeVisible()
  // Closing the choice without an answer has to end it as well, and the screen shows that nothing
  // was chosen.
  await page.keyboard.press('Escape')
  await expect(page.getByLabel('方式')).toHaveText('没有选择')
  await tap(page, '支付')
  await tap(page, '余额支付')
  await expect(page.getByLabel('方式')).toHaveText('3')

  await tap(page, '查看更多')
  await expect(page.getByText('购物消费')).toBeVisible()
  // The answer names 2 as the number of pages, so the second page is the last one and the button
  // goes.
  await expect(page.getByText('查看更多')).toBeHidden()
})

test('what is asked for again and again rests with its screen, and is never asked twice at a time', async ({
  open,
  page,
}) => {
  await page.clock.install()
  let answer = () => {}
  let asked = 0
  await page.route('**/api/parts/news', async (route) => {
    asked++
    // Each request waits for a promise of its own, and `answer` belongs to the latest. It is set
    // in the same turn as `asked` is raised, so once the count is seen the request can be
    // answered.
    await new Promise<void>((done) => (answer = done))
    await route.fulfill({ json: { code: 0, msg: '', data: null } })
  })
  const answers = page.getByLabel('答复')
  await open('/repeated')
  await expect.poll(() => asked).toBe(1)
  // However late the answer is, the next question waits for it; the wish to ask now does, too.
  await page.clock.runFor(20_000)
  await tap(page, '现在就问')
  await tap(page, '现在就问')
  expect(asked).toBe(1)
  answer()
  // Two taps were made while the first question was open, and together they lead to one more
  // question, not two.
  await expect.poll(() => asked).toBe(2)
  answer()
  await expect(answers).toHaveText('2')
  // The pause counts from the answer. Nothing is asked within 4 seconds, and the next question has
  // come by 5.5 seconds.
  await page.clock.runFor(4000)
  expect(asked).toBe(2)
  await page.clock.runFor(1500)
  await expect.poll(() => asked).toBe(3)
  answer()
  await expect(answers).toHaveText('3')

  await page.evaluate(() => (location.hash = '/form'))
  await expect(page.getByText('定位')).toBeVisible()
  await page.clock.runFor(60_000)
  // A minute away from the screen brings no question. Back at the screen, the next one comes
  // without the clock being moved on.
  expect(asked).toBe(3)
  await page.goBack()
  await expect.poll(() => asked).toBe(4)
})

test('likes are remembered exactly as their ids came', () => {
  const kept = new Map<string, string>()
  // Stands in for the browser's storage, as this test runs in Node. It must be in place before
  // `useLikeMemory` is called.
  const localStorage = {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
  }
  Object.assign(globalThis, { localStorage })
  // Each row holds the stored text, the ids liked at first, the ids remembered afterwards, and the
  // answers for 0, 7 and '7'. Until something is remembered the answer is undefined, also over
  // damaged text. Then the first ids count, unless stored ones exist: with '["7"]' kept, 0 is not
  // liked. Number and text stay apart, so remembering 7 alone leaves '7' unliked.
  for (const [before, first, then, is] of [
    [undefined, [0], [], [undefined, undefined, undefined]],
    ['{damaged', [0], [], [undefined, undefined, undefined]],
    [undefined, [0], [7], [true, true, false]],
    [undefined, [], [7], [false, true, false]],
    ['["7"]', [0], [7], [false, true, true]],
  ] as const) {
    kept.clear()
    if (before) kept.set('good', before)
    const { isLiked, remember } = useLikeMemory('good', [...first])
    then.forEach(remember)
    expect([0, 7, '7'].map(isLiked), String(before)).toEqual(is)
  }
})

test('the root font size follows the width of the page, up to a limit', async ({ open, page }) => {
  await open('/sized')
  const root = page.locator('html')
  await expect(root).toHaveCSS('font-size', '104px')
  // The page is not loaded again, so the font size has to follow the resizing itself.
  await page.setViewportSize({ width: 1000, height: 800 })
  await expect(root).toHaveCSS('font-size', '232px')
})

test.describe('paying inside WeChat', () => {
  test.beforeEach(({ mall }) => {
    const open_order = {
      id: 900,
      member_id: 1,
      pay_price: 1200,
      is_pay: 0,
      is_cancel: 0,
      payment: -1,
      lines: [],
    }
    // The mall is left with this one order, which belongs to the member who opens the screen. The
    // cast is needed because it has only some of the fields of an order.
    mall.state.orders = [open_order as never]
  })

  const outcomes: [on: PhoneAddress | undefined, result: string, is_pay: number][] = [
    [{ phone: 'wechat', pay: 'paid' }, '已支付', 1],
    [{ phone: 'wechat', pay: 'cancelled' }, '没有支付', 0],
    // Any other browser has no way to pay, and says so at once.
    [undefined, '没有支付', 0],
  ]
  for (const [on, result, is_pay] of outcomes) {
    test(`${on?.pay ?? 'another browser'}: ${result}`, async ({ open, page, mall }) => {
      await open('/pay?id=900', { as: 1, on })
      await page.getByRole('button', { name: '付款' }).tap()
      // Only an unpaid outcome opens a dialog, which must be closed before the result is read.
      if (!is_pay) {
        await expect(page.getByRole('dialog')).toContainText('订单尚未支付')
        await page.getByRole('button', { name: '我知道了' }).tap()
      }
      await expect(page.getByRole('status').first()).toHaveText(result)
      // The page's word is compared with the mall's own record, so a result merely shown as paid
      // would fail.
      expect(mall.state.orders[0]!.is_pay).toBe(is_pay)
    })
  }

  test.describe('where WeChat does not answer', () => {
    // The browser names itself as WeChat, but no phone is set up to answer, so the payment stays
    // open until the screen is left.
    test.use({ userAgent: 'MicroMessenger' })
    test('the payment ends when the screen is left', async ({ open, page }) => {
      await open('/pay?id=900', { as: 1 })
      await page.getByRole('button', { name: '付款' }).tap()
      await page.getByRole('link', { name: '表单' }).tap()
      await expect(page.getByText('定位')).toBeVisible()
      await page.goBack()
      await expect(page.getByRole('status')).toHaveText('没有支付')
    })
  })
})
