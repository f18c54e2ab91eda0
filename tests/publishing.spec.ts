/*
 * Drives the post editor in a browser and compares what the page shows with what the mall has
 * received. Tests make their files in memory and hand them over through the page's own file
 * chooser. Requests and state are then read from `mall`, which also lets a test force an answer,
 * move the clock or change goods and members while the editor is open. Forced answers have to be
 * set before the step that asks for them. A tap on 发布 may first upload and only then send the
 * post, so several tests look at both requests.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, dialog, expect, go, row, signIn, tap, test } from './app'

/**
 * The member who writes in these tests. The same id is looked up among the mall's members where a
 * login has to expire.
 */
const as = 95
const { weitao, default: mallEntries } = ApiTable
const feed = '/weitao/index/index'
/**
 * Each made file begins with these bytes, so a size below their length would give `Buffer.alloc` a
 * negative number, and it would throw.
 */
const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)
/**
 * The type follows the last extension in any case, and whatever is not png or jpg becomes a video.
 * So `b.PNG` has the same bytes and type as `a.png`, and only its name can get it refused. Zeros
 * fill the file up to exactly `size` bytes, which the tests of the size limit rely on.
 */
const file = (name: string, size = dot.length) => ({
  name,
  mimeType: /^(png|jpg)$/i.test(name.split('.').at(-1)!) ? 'image/png' : 'video/mp4',
  buffer: Buffer.concat([dot, Buffer.alloc(size - dot.length)]),
})
/**
 * Gives 1.png, 2.png and so on. Up to nine, sorting the names as text keeps the order of their
 * numbers.
 */
const pictures = (count: number) => Array.from({ length: count }, (_, at) => file(`${at + 1}.png`))

/** Chooses files as people do: the tile, then what they are. */
async function add(page: Page, what: '图片' | '视频', files: ReturnType<typeof file>[]) {
  await tap(page, '照片/视频')
  // The waiting starts before the tap that opens the chooser and is awaited after it. The other
  // way round, the event could pass before anyone listened.
  const choosing = page.waitForEvent('filechooser')
  await tap(page, what)
  await (await choosing).setFiles(files)
}
/**
 * One digit between the anchors: 图片1 to 图片9 count, but a longer name such as 查看图片1 doesn't.
 */
const thumbs = (page: Page) => page.getByRole('img', { name: /^图片\d$/ })

test('nine pictures with topic, goods and place stand on top of the feed, and a friend answers', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  await page.getByRole('link', { name: '我要表态' }).first().click()
  await expect(page.getByLabel('内容')).toBeVisible()
  await expect(page.getByRole('link', { name: '# 今天吃什么' })).toBeVisible()
  await expect(page.getByText(/^河南省洛阳市洛龙区/)).toBeVisible()
  await page.getByLabel('内容').fill('今晚的汤，\n刚好九张。')
  await add(page, '图片', pictures(9))
  await expect(thumbs(page)).toHaveCount(9)
  // Nine is the limit, so the tile for adding more is gone.
  await expect(button(page, '照片/视频')).toHaveCount(0)

  // Back from a picker without a choice, from one with a choice, and from the map.
  await page.getByRole('link', { name: '添加商品' }).click()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  await page.goBack()
  await expect(thumbs(page)).toHaveCount(9)
  await page.getByRole('link', { name: '添加商品' }).click()
  await page.getByRole('textbox').fill('铸铁')
  await page.getByRole('textbox').press('Enter')
  // The search has to leave a single result, or the tap below would have more than one button to
  // choose from.
  await expect(button(page, '添加')).toHaveCount(1)
  await tap(page, '添加')
  await expect(page.getByRole('link', { name: '铸铁平底锅' })).toBeVisible()
  await page.getByText(/^河南省洛阳市/).click()
  const map = page.frameLocator('iframe')
  await map
    .getByRole('button', { name: /河畔公园/ })
    .last()
    .click()
  await map.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('河畔公园')).toBeVisible()

  await tap(page, '发布')
  await expect(dialog(page)).toContainText('发布成功')
  await tap(dialog(page), '我知道了')
  const newest = page.getByRole('article').first()
  await expect(newest).toContainText('今晚的汤')
  await expect(newest).toContainText('铸铁平底锅')
  await expect(newest).toContainText('# 今天吃什么')
  await expect(newest).toContainText('洛阳市')
  await expect(newest.getByRole('button', { name: /查看图片/ })).toHaveCount(9)
  // Uploads may reach the mall in any order, so the names are sorted before they are compared with
  // 1.png to 9.png.
  const uploaded = mall.sent(mallEntries.upload_image).map(({ image }) => (image as File).name)
  expect(uploaded.toSorted()).toEqual(pictures(9).map(({ name }) => name))

  const { state } = mall
  // The friend's answer takes time, so the mall's clock is put a minute ahead instead of waiting.
  // The value is taken once, and from here on that clock stands still.
  const now = Date.now() + 60_000
  state.now = () => now
  state.merchantAtWork = true
  await newest.getByRole('link', { name: /今晚的汤/ }).click()
  await expect(page.getByText('看得我也想出门了')).toBeVisible()
  await go(page, '/community/comments')
  await expect(page.getByText('看得我也想出门了')).toBeVisible()
})

test('a post survives a refusal, a failed upload, an expired login and a lost answer, and stands there once', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  // A function, so that the articles are read when the check runs and not when the test begins.
  const mine = () => state.community.articles.filter(({ content }) => content === '只发一次')
  await open('/community/publish?goods_id=40', { as })
  await tap(page, '发布')
  await expect(page.getByText('请填写内容或上传图片或视频')).toBeVisible()
  await page.getByLabel('内容').fill('只发一次')
  await add(page, '图片', pictures(3))

  mall.force(mallEntries.upload_image, { code: 1, msg: '图片无法识别' })
  await tap(page, '发布')
  await expect(page.getByText('图片无法识别')).toBeVisible()
  // With a picture refused, the post itself must not have been sent.
  expect(mall.sent(weitao.post_publish)).toEqual([])
  // One that the mall has got already is taken out again, and isn't sent.
  await tap(page, '图片2')
  await tap(page, '删除图片2')
  await expect(thumbs(page)).toHaveCount(2)

  mall.force(weitao.post_publish, { code: 1, msg: '内容审核中，请稍后再发' })
  await tap(page, '发布')
  await expect(page.getByText('内容审核中')).toBeVisible()

  const member = state.members.find(({ id }) => id === as)!
  // The page still holds the old token, so the mall no longer knows it and the next request leads
  // to the login. The draft has to come through that detour whole.
  member.access_token = 'expired'
  await tap(page, '发布')
  await expect(page).toHaveURL(/login/)
  await signIn(page, member.mobile)
  await expect(page.getByLabel('内容')).toHaveValue('只发一次')
  await expect(thumbs(page)).toHaveCount(2)

  // The writer can't know whether this attempt arrived, so they tap again. Both attempts together
  // may leave only one article.
  mall.force(weitao.post_publish, 'unanswered')
  await tap(page, '发布')
  await expect(page.getByText('可能已经成功')).toBeVisible()
  await tap(page, '发布')
  await tap(dialog(page), '我知道了')
  // Matching an array compares its length too: a second copy of the post would fail here, and so
  // would a third picture.
  expect(mine()).toMatchObject([
    { goods_id: 40, pics: [/uploads/, /uploads/].map((each) => expect.stringMatching(each)) },
  ])
})

test('a choice reaches the post that it was made for, and a second tap leaves that post alone', async ({
  open,
  page,
}) => {
  // The double click is the point: its second half may come when the first has already led back to
  // the editor, and must change nothing there. The link with the goods' name shows that the choice
  // has arrived.
  const choose = async (name: string) => {
    await page.getByRole('link', { name: '添加商品' }).click()
    await page
      .getByRole('listitem')
      .filter({ hasText: name })
      .getByRole('button', { name: '添加' })
      .dblclick()
    await expect(page.getByRole('link', { name })).toBeVisible()
  }
  await open(feed, { as })
  await page.getByRole('link', { name: '发帖' }).click()
  await page.getByLabel('内容').fill('先写的')
  // A second editor on top of the first. It has to start empty, and the apples chosen in it must
  // not turn up in the earlier post after going back.
  await go(page, '/community/publish?topic_id=1')
  await expect(page.getByLabel('内容')).toHaveValue('')
  await choose('洛川红富士苹果')
  await page.goBack()
  await expect(page.getByLabel('内容')).toHaveValue('先写的')
  await expect(page.getByRole('link', { name: '添加商品' })).toBeVisible()
  await choose('麒麟西瓜')
  await expect(page.getByLabel('内容')).toHaveValue('先写的')
})

test('a large video takes its time on a slow line', async ({ open, page }) => {
  // What waits two minutes for an answer waits a second here.
  await page.addInitScript(() => {
    const { set } = Object.getOwnPropertyDescriptor(XMLHttpRequest.prototype, 'timeout')!
    Object.defineProperty(XMLHttpRequest.prototype, 'timeout', {
      set(ms: number) {
        set!.call(this, ms < 120_000 ? ms : ms - 119_000)
      },
    })
  })
  await open('/community/publish', { as })
  await add(page, '视频', [file('a.mp4', 1_000_000)])
  const line = await page.context().newCDPSession(page)
  // Throughput is in bytes per second, and -1 means no limit. 1,000,000 bytes at 400,000 take
  // about 2.5 seconds, so a limit of two minutes, shortened to one second above, would break off
  // the upload. The line is slowed only after the page has loaded.
  const speed = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: 400_000 }
  await line.send('Network.emulateNetworkConditions', speed)
  await tap(page, '发布')
  await expect(page.getByText(/^\d+%$/)).toBeVisible()
  await expect(dialog(page)).toContainText('发布成功')
})

test('nine pictures or one video, of the right kind and size', async ({ open, page, mall }) => {
  await open('/community/publish', { as })
  await add(page, '图片', pictures(5))
  await expect(thumbs(page)).toHaveCount(5)
  // Five and five would be ten. The second batch is refused as a whole, not filled up to nine,
  // which the count of five after the next step confirms.
  await add(page, '图片', pictures(5))
  await expect(page.getByText('只能上传一个视频，或九张图片')).toBeVisible()
  await add(page, '视频', [file('a.mp4')])
  await expect(thumbs(page)).toHaveCount(5)
  await add(page, '图片', [file('a.png'), file('b.PNG'), file('c.png')])
  await expect(page.getByText('文件“b.PNG”类型不符合要求')).toBeVisible()
  // Five becomes six, not seven: of the three files only one is added.
  await expect(thumbs(page)).toHaveCount(6)

  // The pictures behind a deleted one move up, so the first can be deleted six times until none is
  // left.
  for (let left = 6; left; left--) {
    await tap(page, '图片1')
    await tap(page, '删除图片1')
  }
  // One byte over the limit of 10,240,000, which is about 9.77 times 1,048,576 and therefore shown
  // as 9.8M. The next video has exactly the limit and is accepted.
  await add(page, '视频', [file('big.mp4', 10_240_001)])
  await expect(page.getByText('文件“big.mp4”不能超过9.8M')).toBeVisible()
  // As phones name them.
  await add(page, '视频', [file('IMG_0001.MOV', 10_240_000)])
  await expect(button(page, '照片/视频')).toHaveCount(0)
  await tap(page, '发布')
  await tap(dialog(page), '我知道了')
  expect(mall.sent(weitao.post_publish)[0]).toMatchObject({
    pic_list_url: '[]',
    video_list_url: expect.stringMatching(/^\["\/uploads\/.+"\]$/),
    goods_id: '0',
  })
  expect(mall.sent(weitao.post_publish)[0]).not.toHaveProperty('topic_id')
})

test('what the writer did last counts: the removed topic, the place on the map', async ({
  open,
  page,
  mall,
}) => {
  let answer = () => {}
  // The answer about the writer's position is held back until `answer` is called. That happens
  // after a place has been chosen on the map, so the late answer would overwrite the choice if it
  // were simply applied.
  mall.force(weitao.place_of_position, new Promise<void>((go) => (answer = go)))
  await open('/community/publish?topic_id=3', { as })
  await expect(page.getByRole('link', { name: '慢下来的一天' })).toBeVisible()
  await page.getByText('你在哪里？').click()
  const map = page.frameLocator('iframe')
  await map
    .getByRole('button', { name: /开元湖/ })
    .last()
    .click()
  await map.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('开元湖')).toBeVisible()
  answer()

  await tap(page, '删除话题')
  await page.getByRole('link', { name: '添加商品' }).click()
  await button(page, '添加').first().click()
  await expect(page.getByRole('link', { name: '洛川红富士苹果' })).toBeVisible()
  // The address still says `topic_id=3`, so coming back from the goods must not bring the removed
  // topic in again.
  await expect(page.getByRole('link', { name: '添加话题' })).toBeVisible()
  await expect(page.getByText('开元湖')).toBeVisible()
  await page.getByRole('switch', { name: '显示位置' }).click()
  await page.getByLabel('内容').fill('湖边')
  await tap(page, '发布')
  await tap(dialog(page), '我知道了')
  const [sent] = mall.sent(weitao.post_publish)
  expect(sent).toMatchObject({ address_show: '0', goods_id: '1' })
  // Hiding the place only sets `address_show` to 0; the latitude goes along all the same. It is
  // sent as text, hence the conversion.
  expect(Number(sent!.address_latitude)).toBeGreaterThan(30)
  await expect(page).not.toHaveURL(/publish/)
  await go(page, '/weitao/my_conter/my_conter')
  await expect(row(page, '湖边')).toHaveCount(1)
})

test('goods that went off sale leave the post, which then goes out without them', async ({
  open,
  page,
  mall,
}) => {
  const goods = mall.state.goods.find(({ id }) => id === 40)!
  await open('/community/publish?goods_id=40&topic_id=3', { as })
  await expect(page.getByRole('link', { name: goods.name })).toBeVisible()
  await page.getByLabel('内容').fill('还是这口锅')
  // The goods change while the editor is open, so the page learns of it only from the refusal of
  // the post.
  goods.status = 0
  await tap(page, '发布')
  await expect(page.getByText('添加的商品已下架')).toBeVisible()
  await expect(page.getByRole('link', { name: '添加商品' })).toBeVisible()
  await tap(page, '发布')
  await tap(dialog(page), '我知道了')
  // The last request is the one made after the goods were dropped. The topic has to survive that.
  expect(mall.sent(weitao.post_publish).at(-1)).toMatchObject({ goods_id: '0', topic_id: '3' })

  // The mall won't name anything: the words go out all the same.
  mall.force(weitao.post_editor_info, { code: 1, msg: '话题维护中' })
  await go(page, '/community/publish?topic_id=3')
  await expect(page.getByText('话题维护中')).toBeVisible()
  await page.getByLabel('内容').fill('没有话题')
  await tap(page, '发布')
  await expect(dialog(page)).toContainText('发布成功')
})

test('photos go up no wider than a phone needs', async ({ open, page, mall }) => {
  await open('/community/publish', { as })
  // The browser draws a picture 3200 wide. What follows the comma of the data URL is its base64
  // content, which takes the place of the small file's bytes.
  const photo = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 3200, height: 20 })
    canvas.getContext('2d')!.fillRect(0, 0, 9, 9)
    return canvas.toDataURL('image/png').split(',')[1]!
  })
  await add(page, '图片', [{ ...file('a.png'), buffer: Buffer.from(photo, 'base64') }])
  await page.getByLabel('内容').fill('宽')
  await tap(page, '发布')
  await expect(dialog(page)).toContainText('发布成功')
  const [address] = mall.state.community.articles.at(-1)!.pics
  const width = await page.evaluate(async (src) => {
    const picture = Object.assign(new Image(), { src })
    // The width can be relied on once the picture is decoded. 3200 has to have become 1600.
    await picture.decode()
    return picture.naturalWidth
  }, address!)
  expect(width).toBe(1600)
})

test('photos that are still being made smaller count as chosen', async ({ open, page, mall }) => {
  // A phone takes seconds for what its camera has made.
  await page.addInitScript(() => {
    const { decode } = HTMLImageElement.prototype
    // One promise for all pictures: each `decode` waits for the same event, and after it they all
    // go on with the browser's own method.
    const made = new Promise((go) => addEventListener('made smaller', go))
    HTMLImageElement.prototype.decode = function () {
      return made.then(() => decode.call(this))
    }
  })
  await open('/community/publish', { as })
  await add(page, '图片', pictures(2))
  // Neither picture is ready yet, but a video must already be refused because of them.
  await add(page, '视频', [file('a.mp4')])
  await expect(page.getByText('只能上传一个视频，或九张图片')).toBeVisible()
  // Tapped while the pictures are still held back. The post has to wait for both of them, as the
  // count at the end shows.
  await tap(page, '发布')
  await page.evaluate(() => dispatchEvent(new Event('made smaller')))
  await expect(dialog(page)).toContainText('发布成功')
  expect(mall.state.community.articles.at(-1)!.pics).toHaveLength(2)
})
