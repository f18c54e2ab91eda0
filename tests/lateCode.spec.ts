/*
 * Opens a picture viewer, a goods sheet or a choice of region while its code is held back, goes on
 * to another screen, and then lets the code arrive. Nothing may open there, and one Back must
 * leave that screen. The second test aborts the code of a description instead: the other screen
 * stays free of messages, and the screen left behind shows that its content is missing.
 */
import type { Page } from '@playwright/test'
import { drawn, expect, go, row, test } from './app'

/** What opens only once its code is there: the screen, the tap, and the code. */
const layers: [what: string, path: string, tap: (page: Page) => Promise<void>, code: RegExp][] = [
  [
    'the viewer of pictures',
    '/goods/detail?id=18',
    (page) => page.getByLabel(/^放大/).first().click(),
    /SwiperModal-.*js/,
  ],
  [
    'the sheet of a goods in a page of blocks',
    '/home/page?page_id=2',
    (page) => row(page, '重磅纯棉T恤').getByRole('button').first().click(),
    /DiyGoodsModal-.*js/,
  ],
  [
    'the choice of a region',
    '/weitao/index/index',
    (page) => page.getByRole('button', { name: /^选择地区/ }).click(),
    /assets\/dist-/,
  ],
]
for (const [what, path, tap, code] of layers)
  test(`${what} that comes late opens on no other screen, and takes no Back`, async ({ open, page }) => {
    let arrives = () => {}
    const line = new Promise<void>((go) => (arrives = go))
    // What is held here is the request itself, so the code can't come before arrives() settles the
    // promise. The route must stand before the tap that asks for the code.
    await page.route(code, async (route) => {
      await line
      await route.continue()
    })
    await open('/goods/list', { as: 95 })
    await go(page, path)
    const asked = page.waitForRequest(code)
    await tap(page)
    await asked
    await go(page, '/live/rooms')
    await expect(page.getByRole('heading', { name: '直播', exact: true })).toBeVisible()
    const answered = page.waitForResponse(code)
    arrives()
    await (await answered).finished()
    // A check for absence passes at once, so the app first gets five frames in which a late dialog
    // could appear.
    for (let frames = 0; frames < 5; frames++) await drawn(page)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await page.goBack()
    await expect(page).not.toHaveURL(/live\/rooms/)
  })

test('a description whose code is lost late disturbs nobody on another screen', async ({ open, page }) => {
  let fails = () => {}
  const line = new Promise<void>((go) => (fails = go))
  await page.route(/purify/, async (route) => {
    await line
    await route.abort()
  })
  // Listening starts before open, since the page asks for this code while it loads.
  const asked = page.waitForRequest(/purify/)
  await open('/goods/detail?id=1')
  await asked
  await go(page, '/live/rooms')
  await expect(page.getByRole('heading', { name: '直播', exact: true })).toBeVisible()
  // The app looks whether there is a new release.
  const looked = page.waitForResponse((answer) => new URL(answer.url()).pathname === '/')
  fails()
  await (await looked).finished()
  for (let frames = 0; frames < 5; frames++) await drawn(page)
  await expect(page.getByText('网络不给力')).toHaveCount(0)
  await page.goBack()
  await expect(page.getByText('内容没有加载出来')).toBeVisible()
})
