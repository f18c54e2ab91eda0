/*
 * Tests the video screens: the list of video goods, the feed that plays one video at a time, and
 * the films that play in place. Playback is read from the paused state of the video elements and
 * polled, because it starts some time after a scroll or tap. The tests steer the network by
 * forcing or holding answers of the simulated mall, or by routing the video files, and compare the
 * screen with the requests sent and the likes the mall has stored.
 */
import type { Page } from '@playwright/test'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, expect, expectWechatToShare, go, hold, rewrite, tab, tap, test } from './app'

const { cat_list, feed, good, list } = ApiTable.vgoods
const as = 118
/**
 * The exact match matters because titles can share a beginning: the tea title also occurs with （4）
 * after it.
 */
const video = (page: Page, title: string) => page.getByRole('region', { name: title, exact: true })
/** The titles of the videos that are playing. */
const playing = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('video')]
      .filter(({ paused }) => !paused)
      .map((each) => each.closest('section')?.ariaLabel),
  )
const [tea, peach, croissant] = [
  '山里的茶，第一泡是什么颜色',
  '刚摘的桃子，咬一口给你听',
  '凌晨四点，可颂出炉',
]
/**
 * Waits until the list of playing videos is exactly this one title, which also proves that the
 * video left behind has stopped.
 */
async function swipeTo(page: Page, title: string) {
  await video(page, title).evaluate((section) => section.scrollIntoView())
  await expect.poll(() => playing(page)).toEqual([title])
}

test('from the list into the feed: one plays at a time, and after a look at a goods it goes on there', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/video-goods', { as })
  await page.getByText(peach).first().tap()
  await expect.poll(() => playing(page)).toEqual([peach])
  await swipeTo(page, croissant)
  await tap(video(page, croissant), '商品')
  const goods = page.getByRole('dialog', { name: '视频里的商品（2）' })
  await goods.getByRole('link', { name: '草莓奶油蛋糕' }).tap()
  await expect(page.getByRole('heading', { name: '草莓奶油蛋糕' })).toBeVisible()
  // Asked once, without polling: by the time the heading of the goods shows, the feed must already
  // be silent.
  expect(await playing(page)).toEqual([])
  await page.goBack()
  await expect(goods).toBeVisible()
  await tap(goods, '关闭')
  await expect(goods).toBeHidden()
  await expect.poll(() => playing(page)).toEqual([croissant])
  // One request for the whole visit so far: returning from the goods continues the same feed, with
  // its sheet still open, and loads nothing anew.
  expect(mall.sent(feed)).toEqual([{ cat_id: '0', id: '51' }])

  // Any other screen ends the visit.
  await video(page, croissant)
    .getByRole('link', { name: /^购物车/ })
    .tap()
  await expect(page).toHaveURL(/online-cart/)
  await page.goBack()
  // After the cart the feed starts over at the video it was entered with, not at the one last
  // watched, and asks the mall a second time.
  await expect.poll(() => playing(page)).toEqual([peach])
  expect(mall.sent(feed)).toHaveLength(2)
})

test('a video that does not come says so, and plays at the second try', async ({ open, page }) => {
  let comes = false
  // The handler reads the flag at each request, so the files fail until it is switched and the
  // retry then gets through.
  await page.route(/\.mp4/, (request) => (comes ? request.continue() : request.abort()))
  await open('/live/feed', { as })
  await expect(video(page, tea).getByText('视频中断了')).toBeVisible()
  comes = true
  await tap(video(page, tea), '重新播放')
  await expect.poll(() => playing(page)).toEqual([tea])
  await expect(page.getByText('视频中断了')).toBeHidden()
})

test("WeChat's menu shares the video that is shown", async ({ open, page }) => {
  await open('/live/feed', { as, on: { phone: 'wechat' } })
  await expectWechatToShare(page, tea)
  await video(page, peach).evaluate((section) => section.scrollIntoView())
  await expectWechatToShare(page, peach)
})

test('the feed goes on page by page to its end, costs no more with each video, and survives a lost page', async ({
  open,
  page,
  mall,
}) => {
  await open('/', { as })
  await go(page, '/live/feed?id=13')
  await expect(video(page, `${tea}（4）`)).toBeVisible()
  // Set after the first videos are shown, so that it hits the request for the following page and
  // not the first one.
  mall.force(feed, 'lost')
  const last = page.locator('section').last()
  await last.evaluate((section) => section.scrollIntoView())
  await tap(page, '后面的视频没有加载出来，轻触重试')
  // The ids asked for fall by five, 13, 8, 3. The first two pages make 10 videos and the last adds
  // three, which gives 13.
  for (const count of [10, 13]) {
    await expect(page.locator('section')).toHaveCount(count)
    await last.evaluate((section) => section.scrollIntoView())
  }
  // However many sections there are, only two hold a video element once the end is reached.
  await expect(page.locator('video')).toHaveCount(2)
  // The 8 stands twice because the lost page is asked for again from the same place. Nothing
  // follows the 3, so the short page ends the feed.
  expect(mall.sent(feed).map(({ id }) => id)).toEqual(['13', '8', '8', '3'])

  await tab(page, '咖啡').tap()
  await expect(video(page, '三十秒看完一杯手冲')).toBeVisible()
  expect(mall.sent(feed).at(-1)).toEqual({ cat_id: '4', id: '0' })
})

test('nothing breaks where a video comes after its category has gone', async ({ open, page }) => {
  const errors: string[] = []
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  let comes = () => {}
  // Every request for a video file waits on this promise, so the test decides when the files
  // arrive.
  const line = new Promise<void>((arrives) => (comes = arrives))
  await page.route(/\.mp4/, async (request) => {
    await line
    await request.continue()
  })
  await open('/live/feed', { as })
  // The handle keeps hold of the element after the page has removed it. A locator would look it up
  // anew and no longer find it.
  const gone = await video(page, tea).locator('video').elementHandle()
  await tab(page, '咖啡').tap()
  await expect(video(page, '三十秒看完一杯手冲')).toBeVisible()
  // Not awaited here: the listener has to be in place before the files are let through, or the
  // event could pass unheard and the wait would never end.
  const came = gone!.evaluate(
    (late) => new Promise((done) => late.addEventListener('loadedmetadata', () => done(true))),
  )
  comes()
  await came
  expect(errors).toEqual([])
})

test('a like counts once, on every screen, and one that the mall refuses stays without being counted', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/video-goods', { as })
  // A function, so that each call reads the mall's current number and not a copy from the start.
  const likes = () => mall.state.live.videos.find(({ title }) => title === tea)!.good_num
  const before = likes()
  await page.getByText(tea).first().tap()
  // The mall has counted it, but the answer is lost.
  mall.force(good, 'unanswered')
  await tap(video(page, tea), /^喜欢/)
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Both clicks run in one go inside the page, with no time for an answer between them. Together
  // with the lost answer that makes three attempts, and the number may still rise by one only.
  await button(video(page, tea), /^喜欢/).evaluate((heart: HTMLElement) => {
    heart.click()
    heart.click()
  })
  await expect(button(video(page, tea), /^已喜欢/)).toHaveText(String(before + 1))
  expect(likes()).toBe(before + 1)
  await page.goBack()
  // The list has to show the new number as well, although the like was given in the feed.
  await expect(button(page, /^已喜欢/)).toHaveText(String(before + 1))

  // A heart in the list opens its video, too, which may come before the like is counted.
  const count = hold(mall, good)
  // The tea video is already liked and its label has changed, so the first heart still open
  // belongs to the peach video.
  const hearts = Number(await button(page, /^喜欢/).first().innerText())
  await button(page, /^喜欢/).first().tap()
  // While the answer is held the heart in the feed is still unmarked. It has to change on the feed
  // screen when the answer comes, though the tap was made in the list.
  await expect(button(video(page, peach), /^喜欢/)).toBeVisible()
  count()
  await expect(button(video(page, peach), /^已喜欢/)).toHaveText(String(hearts + 1))
  await page.reload()
  await expect(button(video(page, peach), /^已喜欢/)).toBeVisible()

  // On another phone it was liked before.
  await swipeTo(page, croissant)
  const known = await button(video(page, croissant), /^喜欢/).innerText()
  // A refusal because of an earlier like marks the heart but leaves the number alone, since that
  // like is already part of it.
  mall.force(good, { code: 1, msg: '您已经喜欢过了' })
  await tap(video(page, croissant), /^喜欢/)
  await expect(page.getByText('您已经喜欢过了')).toBeVisible()
  await expect(button(video(page, croissant), /^已喜欢/)).toHaveText(known)
})

test('the list of video goods begins anew with another category, whose pages count from 0', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/video-goods', { as })
  await expect(page.getByText(tea).first()).toBeVisible()
  await tab(page, '鲜果').tap()
  await expect(page.getByText(tea)).toHaveCount(0)
  await expect(tab(page, '鲜果')).toHaveAttribute('aria-selected', 'true')
  await expect(async () => {
    await page.getByRole('listitem').last().scrollIntoViewIfNeeded()
    await expect(page.getByText('- 没有更多了 -')).toBeVisible({ timeout: 500 })
  }).toPass()
  // Requests of the category shown first are left out. The fruit category needs two, and they must
  // be numbered 0 and 1.
  const asked = mall.sent(list).filter(({ cart_id }) => cart_id === '2')
  expect(asked.map(({ page: number }) => number)).toEqual(['0', '1'])
})

test('where no category stands for all, the first one is marked', async ({ open, page }) => {
  // Number('0') is 0 and counts as false, so the filter drops the entry with id 0, which stands
  // for all, and keeps the others.
  await rewrite(page, list, (data) => (data.cart_list = data.cart_list!.filter(({ id }) => Number(id))))
  await rewrite(page, cat_list, (data) => (data.list = listOf(data.list).filter(({ id }) => Number(id))))
  for (const path of ['/live/video-goods', '/live/feed']) {
    await open(path, { as })
    await expect(page.getByRole('tab').first()).toHaveAttribute('aria-selected', 'true')
  }
})

test('films play where they stand, one at a time, with a text that opens', async ({ open, page }) => {
  await open('/live/videos', { as })
  const films = page.getByRole('listitem')
  await tap(films.nth(0), '播放视频')
  await tap(films.nth(1), '播放视频')
  // Starting the second film has to remove the player of the first, so one video element is left
  // in the whole page.
  await expect(page.locator('video')).toHaveCount(1)
  await expect(page.locator('#video_1')).toBeVisible()

  const text = films.nth(0).getByText('车开到没有路的地方')
  const height = () => text.evaluate((each) => each.clientHeight)
  const short = await height()
  await tap(films.nth(0), '展开')
  expect(await height()).toBeGreaterThan(short)
  const root = () => page.evaluate(() => getComputedStyle(document.documentElement).fontSize)
  // This screen scales its root font size with the width: 390 / 7.2 is about 54.17 pixels.
  expect(parseFloat(await root())).toBeCloseTo(390 / 7.2, 1)
  await tap(page, '返回')
  // Polled because the size is put back only as the screen is left. If it stayed, the other
  // screens would be drawn too large.
  await expect.poll(root).toBe('16px')
})
