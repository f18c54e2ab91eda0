/*
 * Reads, likes, follows, answers and searches posts in the community, on the feed and on the
 * screens around it. The same article and the same author appear in several tabs, rows and
 * viewers, so many tests change something in one place and look for it in another. Others force an
 * answer to be refused, lost or late, or hold it back until the page has moved on. The mall's
 * state and the list of requests it was sent then tell whether something happened once, twice or
 * not at all.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, expect, go, hold, rewrite, row, signIn, tab, tap, test } from './app'
import { tapTwice } from './finger'

/** Writes and follows; 97 to 102 write, too. */
const as = 95
const { weitao } = ApiTable
const feed = '/weitao/index/index'
const like = (page: Page, text: string) => button(row(page, text), /^赞/)

/**
 * Picks a place on the two wheels of the sheet. Province and city can have the same name, as with
 * 北京市 or 全国, so the first match is taken for the province and the last one for the city.
 */
async function chooseCity(page: Page, province: string, city: string) {
  await tap(page, /^选择地区/)
  const sheet = page.getByRole('dialog', { name: '选择地区' })
  // On a wheel most entries are out of view.
  await sheet.getByText(province, { exact: true }).first().dispatchEvent('click')
  await sheet.getByText(city, { exact: true }).last().dispatchEvent('click')
  await tap(sheet, '确认')
}

test('each tab goes on after its first page, and an article is the same in all of them', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  await expect(row(page, '三菜一汤')).toContainText('推荐')
  // One request brings the first page of every tab, for the whole country as long as no city is
  // chosen. Further pages have their own entry, which nobody has needed yet.
  expect(mall.sent(weitao.feed_index)).toEqual([{ city_name: '全国', city_code: '100001' }])
  expect(mall.sent(weitao.page_index)).toEqual([])

  const count = Number(await like(page, '沿着城墙').innerText())
  // The mall refuses this like, so the number must be what it was before the tap.
  mall.force(weitao.like_article, { code: 1, msg: '操作太频繁' })
  await like(page, '沿着城墙').click()
  await expect(page.getByText('操作太频繁')).toBeVisible()
  await expect(like(page, '沿着城墙')).toHaveText(String(count))
  // This article was liked already, so the tap takes the like back. The other tab has its own row
  // for it, which must show the same.
  await like(page, '三菜一汤').click()
  await expect(like(page, '三菜一汤')).toHaveAttribute('aria-pressed', 'false')

  await tab(page, '推荐').click()
  await expect(row(page, '沿着城墙')).toHaveCount(0)
  await expect(like(page, '三菜一汤')).toHaveAttribute('aria-pressed', 'false')
  await row(page, '把手机留在家里').scrollIntoViewIfNeeded()
  await page.mouse.wheel(0, 9000)
  await expect(row(page, '冰箱清空日')).toBeAttached()
  // The first request for more of this tab asks for page 2, since page 1 came with the feed.
  expect(mall.sent(weitao.page_index)[0]).toMatchObject({ search_type: '2', page: '2' })
})

test('the tabs are read by their numbers, and one that is missing is empty', async ({ open, page }) => {
  await rewrite(page, weitao.feed_index, (data) => {
    // The list becomes an object with the keys 0 and 2. The tab in the middle has to be empty, and
    // the last one must still find its rows under 2 instead of moving up.
    const { 0: newest, 2: chosen } = data.listcont
    Object.assign(data, { listcont: { 0: newest, 2: chosen }, referrer: null, ask_answer: '' })
  })
  await open('/weitao/index/index', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  await tab(page, '热门').click()
  await expect(page.getByText('这里还没有内容')).toBeVisible()
  await tab(page, '推荐').click()
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('a city has its own feed, however late the answers come, and the way back is the first choice', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  await expect(row(page, '阳台的郁金香')).toBeVisible()
  let answer = () => {}
  // The first city's answer is held, and the second city is chosen meanwhile. When the late answer
  // comes, it must neither replace the rows nor change the city that the next page is asked for.
  mall.force(weitao.feed_index, new Promise<void>((go) => (answer = go)))
  await chooseCity(page, '北京市', '北京市')
  await chooseCity(page, '浙江省', '杭州市')
  await expect(row(page, '三菜一汤')).toHaveCount(0)
  await expect(row(page, '阳台的郁金香')).toBeVisible()
  answer()
  // Scrolling asks for the next page, whose request shows which city the feed believes in.
  await page.mouse.wheel(0, 9000)
  await expect(page.getByText('没有更多了')).toBeVisible()
  await expect(row(page, '阳台的郁金香')).toBeVisible()
  expect(mall.sent(weitao.page_index).at(-1)).toMatchObject({
    city_name: '杭州市',
    city_code: '330100',
    page: '2',
  })

  // The chosen city outlives a restart of the page.
  await page.reload()
  await expect(row(page, '阳台的郁金香')).toBeVisible()
  await expect(row(page, '三菜一汤')).toHaveCount(0)
  // `msg` is empty, so the reason has to be taken from `data.msg`. The rows of the old city stay
  // until another try succeeds.
  mall.force(weitao.feed_index, { code: 1, msg: '', data: { msg: '社区维护中' } })
  await chooseCity(page, '全国', '全国')
  await expect(page.getByText('社区维护中')).toBeVisible()
  await expect(row(page, '阳台的郁金香')).toBeVisible()
  await page.getByText('刷新失败').click()
  await expect(row(page, '三菜一汤')).toBeVisible()
})

test('what was liked, answered and followed elsewhere stands in the rows on return', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  const bike = row(page, '沿着城墙')
  // The number is read from the page, so the checks that follow hold for whatever the mall begins
  // with.
  const count = Number(await like(page, '沿着城墙').innerText())
  await bike.getByRole('link', { name: /沿着城墙/ }).click()
  await expect(page.getByText('全部回复')).toBeVisible()
  await tap(page, /^赞/)
  await page.getByPlaceholder('说点什么…').fill('路线求分享')
  await page.getByPlaceholder('说点什么…').press('Enter')
  await expect(page.getByRole('listitem').filter({ hasText: '路线求分享' })).toContainText('1楼')

  await page.getByRole('link', { name: /顾晚舟/ }).click()
  await tap(page, '关注')
  await expect(button(page, '私信')).toBeVisible()
  await page.goBack()
  // The video shows the same author and has to know of the follow that was made a moment ago on
  // the author's page.
  await tap(page, '播放视频')
  await expect(button(page, '已关注')).toBeVisible()
  // This Back only closes the video, and the article's address returns.
  await page.goBack()
  await expect(button(page, '已关注')).toBeHidden()
  await expect(page).toHaveURL(/article_id/)
  await page.goBack()

  await expect(like(page, '沿着城墙')).toHaveText(String(count + 1))
  await expect(bike.getByRole('link', { name: /^回复/ })).toHaveText('1')
  await expect(button(page, '已关注顾晚舟')).toBeVisible()
  await like(page, '沿着城墙').click()
  await expect(like(page, '沿着城墙')).toHaveText(String(count))
  // 1 asks for a like and 0 takes it back: the first was sent from the article, the second from
  // its row in the feed.
  expect(mall.sent(weitao.like_article).map(({ is_liked }) => is_liked)).toEqual(['1', '0'])
})

test('a like that the mall accepts late stands in the rows, too', async ({ open, page, mall }) => {
  await open(feed, { as })
  const count = Number(await like(page, '沿着城墙').innerText())
  await row(page, '沿着城墙')
    .getByRole('link', { name: /沿着城墙/ })
    .click()
  await expect(page.getByText('全部回复')).toBeVisible()
  // Keeps the mall's answer back until `answer()` is called, by which time the article has been
  // left.
  const answer = hold(mall, weitao.like_article)
  await tap(page, /^赞/)
  await page.goBack()
  // While the mall hasn't agreed, the row keeps its old number. The like has to reach it later,
  // although the screen it was given on is gone.
  await expect(like(page, '沿着城墙')).toHaveText(String(count))
  answer()
  await expect(like(page, '沿着城墙')).toHaveText(String(count + 1))
})

test('while others write, each article stands there once, and a lost refresh takes nobody from their place', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  await expect(row(page, '三菜一汤')).toBeVisible()
  const { articles } = mall.state.community
  // The tenth from the end closes the first page of ten. The article pushed next moves it on to
  // the second page, so the mall sends it twice and the feed has to drop one of them.
  const [last] = articles.slice(-10)
  articles.push({ ...articles.at(-1)!, id: 1, content: '刚刚写的', time: mall.state.now() })
  const cactus = row(page, '仙人掌开花了')
  // One turn of the wheel may not be enough, as more rows load while the page scrolls. The short
  // limit on the check lets the whole step be repeated until the row is there.
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    await expect(cactus).toBeAttached({ timeout: 500 })
  }).toPass()
  await expect(row(page, last!.content)).toHaveCount(1)

  // The feed was to show an article that was published elsewhere.
  mall.force(weitao.feed_index, 'lost')
  await go(page, '/community/publish')
  await page.getByLabel('内容').fill('去看看')
  await tap(page, '发布')
  await tap(page, '我知道了')
  await expect(page.getByText('刷新失败')).toBeVisible()
  const opener = cactus.getByRole('link', { name: /仙人掌开花了/ })
  await opener.scrollIntoViewIfNeeded()
  // The place is noted before the article opens. On return the new article has come in above, and
  // the page must still stand at the same point.
  const place = await page.evaluate(() => scrollY)
  await opener.click()
  await expect(page.getByText('全部回复')).toBeVisible()
  await page.goBack()
  await expect(row(page, '去看看')).toBeAttached()
  await expect(cactus).toBeAttached()
  expect(await page.evaluate(() => scrollY)).toBe(place)
})

test('the viewer opens at the tapped picture; follows made there reach all rows of the author', async ({
  open,
  page,
  mall,
}) => {
  await open(feed, { as })
  const viewer = page.getByRole('dialog', { name: '查看大图' })
  await tap(row(page, '阳台的郁金香'), '查看图片3')
  await expect(viewer).toContainText('3/9')
  await page.goBack()
  await expect(viewer).toBeHidden()
  await tap(row(page, '三菜一汤'), '查看图片1')
  await expect(viewer).toContainText('1/3')
  await tap(viewer, '已关注')
  await expect(button(viewer, '关注')).toBeVisible()
  // This button said 已关注, so the tap ends the follow; 2 is the value for that.
  expect(mall.sent(weitao.focus_user)).toEqual([{ user_id: '98', is_user_liked: '2' }])

  await viewer.getByRole('link', { name: '查看全文' }).click()
  await expect(page.getByText('全部回复')).toBeVisible()
  await tap(page, '查看图片2')
  // Here the viewer lies over the very article its link leads to, so the link only has to close
  // it.
  await viewer.getByRole('link', { name: '查看全文' }).click()
  await expect(viewer).toBeHidden()
  // Back in the feed the viewer is open again at its picture. The click that follows closes it,
  // since the next tap is meant for a row.
  await page.goBack()
  await viewer.getByText('1/3').click()
  await tap(row(page, '牛肉汤面'), '查看图片2')
  // Another article of the same author: the follow was ended on one row and must be ended on this
  // one, too.
  await expect(button(viewer, '关注')).toBeVisible()
})

test('a reply is never lost and never there twice', async ({ open, page, mall }) => {
  const { state } = mall
  const article = state.community.articles.find(({ content }) => content.startsWith('周末在河边'))!
  const { replies } = state.community
  // Counts by words and by author, because somebody else will write the same words during the
  // test.
  const said = (words: string) => replies.filter(({ text, member_id }) => text === words && member_id === 96)
  await open(`/weitao/details/details?article_id=${article.id}`, { as: 96 })
  const first = page.getByRole('listitem').filter({ hasText: '下次叫上我' }).first()
  await expect(first).toContainText('楼主')
  await first.getByText('更多3条回复').click()
  // A tap on a reply makes it the one that is answered, and the field then names its author.
  await first.getByText('我负责鱼').click()
  const field = page.getByPlaceholder('回复 老周爱钓鱼')
  await field.fill('我也去')

  mall.force(weitao.add_review, { code: 1, msg: '回复太频繁' })
  await tap(page, '发送')
  await expect(page.getByText('回复太频繁')).toBeVisible()
  // Somebody else writes the same words meanwhile.
  replies.push({ ...replies.at(-1)!, id: 1, article_id: article.id, parent_id: 0, text: '我也去' })
  // This time the reply doesn't get through. The same words by another member are in the article
  // by now, and the page must not take them for its own: it reports the failure and keeps the
  // text.
  mall.force(weitao.add_review, 'lost')
  await tap(page, '发送')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await expect(field).toHaveValue('我也去')
  // Now the reply is saved and only the answer is missing. The page has to recognise it in the
  // article and empty the field, without an error and without a second copy.
  mall.force(weitao.add_review, 'unanswered')
  await tap(page, '发送')
  await expect(field).toHaveValue('')
  expect(said('我也去')).toHaveLength(1)
  await first.getByText('更多4条回复').click()
  await expect(first).toContainText('温初见 回复 老周爱钓鱼：我也去')

  // Sent, but neither the answer nor the article came back: the second try is the same reply.
  await field.fill('几点出发')
  // Two answers fail in a row: the one to the reply, and that of the article in which the page
  // would have looked for it. So the failure is shown although the reply is there, and sending
  // again must not add another.
  mall.force(weitao.add_review, 'unanswered')
  mall.force(weitao.article_detail, 'lost')
  await tap(page, '发送')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await tap(page, '发送')
  await expect(field).toHaveValue('')
  expect(said('几点出发')).toHaveLength(1)
})

test('an article opens where it is the whole answer, and one that is gone says so', async ({
  open,
  page,
  mall,
}) => {
  const article = {
    id: 7,
    from_user: 'u-97',
    nickname: '老周',
    content: '今天的鱼',
    like_count: 0,
    review: null,
  }
  // The article is the data itself here, not a part of it, and its author's id is a text that the
  // link must carry unchanged. The cast is needed because the types don't allow this form.
  mall.force(weitao.article_detail, { data: article as never })
  await open('/weitao/details/details?article_id=7', { as })
  await expect(page.getByText('今天的鱼')).toBeVisible()
  await expect(page.getByRole('link', { name: '老周' })).toHaveAttribute('href', /user_id=u-97/)
  mall.force(weitao.article_detail, { data: { article: null as never } })
  await go(page, '/weitao/details/details?article_id=8')
  await expect(page.getByText('内容不存在或已删除')).toBeVisible()
})

test('only a search changes what the rows are found by', async ({ open, page, mall }) => {
  await open(feed)
  await row(page, '三菜一汤').getByRole('link', { name: '# 今天吃什么' }).click()
  const field = page.getByRole('textbox', { name: '搜帖子' })
  await expect(field).toHaveValue('今天吃什么')
  await expect(row(page, '三菜一汤')).toBeVisible()
  expect(mall.sent(weitao.search)).toEqual([{ search_data: '今天吃什么', search_type: '2', page: '1' }])

  await field.fill('帐篷')
  // New words are in the field and the kind of search is switched twice, but the rows and the
  // number of requests must stay as they are until 搜索 is tapped.
  await tap(page, '话题')
  await tap(page, '帖子')
  await expect(row(page, '三菜一汤')).toBeVisible()
  expect(mall.sent(weitao.search)).toHaveLength(1)
  await tap(page, '搜索')
  await expect(page.getByRole('article')).toHaveCount(1)
  await expect(row(page, '在河边支起帐篷')).toBeVisible()
  await field.fill('没有这个词')
  await field.press('Enter')
  await expect(page.getByText('没有找到相关内容')).toBeVisible()

  // Older links know a topic by its id.
  mall.force(weitao.post_editor_info, 'lost')
  await go(page, '/weitao/topic/topic?topic_id=3')
  await tap(page, '轻触重试')
  await expect(field).toHaveValue('慢下来的一天')
  await expect(row(page, '阳台的郁金香')).toBeVisible()
})

test("one's own page leads to fans and profile, another's to a talk; merchants have a shop", async ({
  open,
  page,
}) => {
  const centre = '/weitao/my_conter/my_conter'
  await open(centre, { as })
  await expect(page.getByRole('heading', { name: 'WO发布的内容' })).toBeVisible()
  await expect(page.getByRole('link', { name: /^\d+ 粉丝$/ })).toBeVisible()
  await expect(button(page, '编辑资料')).toBeVisible()

  // The page of somebody else, here a merchant: it has a link to the shop, but none to the fans.
  await go(page, `${centre}?user_id=97`)
  await expect(page.getByText('商家')).toBeVisible()
  await expect(page.getByRole('link', { name: /TA的店铺/ })).toHaveAttribute('href', /mch_id=2/)
  await expect(page.getByRole('link', { name: /粉丝/ })).toHaveCount(0)
  await go(page, `${centre}?user_id=96`)
  await expect(page.getByText('快去添加您的分享内容吧')).toBeVisible()
})

test('a visitor who wants to like signs in first, and reads on where they were', async ({ open, page }) => {
  await open(feed)
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    await expect(row(page, '仙人掌开花了')).toBeAttached({ timeout: 500 })
  }).toPass()
  await like(page, '仙人掌开花了').click()
  await signIn(page, '13800000095')
  await expect(page.getByRole('link', { name: '消息，有未读' })).toBeVisible()
  await expect(row(page, '仙人掌开花了')).toBeInViewport()
  // Signing in doesn't give the like afterwards; it takes this second tap. Had it been given
  // already, the tap would take it back and the last check would fail.
  await like(page, '仙人掌开花了').click()
  await expect(like(page, '仙人掌开花了')).toHaveAttribute('aria-pressed', 'true')
})

test("the feed points to WeChat's menu, other lists share an article by themselves", async ({
  open,
  page,
}) => {
  await open(feed, { as, on: { phone: 'app' } })
  await tap(row(page, '三菜一汤'), '分享')
  // Not where the finger has just been: that would be the second of two quick taps.
  await page.getByText('点击右上角').click({ position: { x: 40, y: 40 } })
  // In the list of a search, unlike in the feed, the button lets the member send the article to a
  // friend directly.
  await page.getByRole('link', { name: /搜索帖子/ }).click()
  await tap(row(page, '给老客户补做'), '分享')
  await tap(page, '发送给微信好友')
  await tap(page, '允许')
  const sheet = page.getByRole('dialog', { name: /^发送/ })
  await expect(sheet).toContainText('给老客户补做')
  await tap(sheet, '发送')
  await expect(page.getByText('分享成功!')).toBeVisible()
})

test('the second of two quick taps takes nothing back and opens nothing', async ({ open, page, mall }) => {
  await open(feed, { as })
  await like(page, '沿着城墙').scrollIntoViewIfNeeded()
  await tapTwice(like(page, '沿着城墙'))
  await expect(like(page, '沿着城墙')).toHaveAttribute('aria-pressed', 'true')
  await go(page, '/weitao/my_conter/my_conter?user_id=96')
  await button(page, '关注').waitFor()
  // After the first tap the button has become 私信, so the second one could open a talk. It must do
  // nothing, which the unchanged address and the single request show.
  await tapTwice(button(page, '关注'))
  await expect(button(page, '私信')).toBeVisible()
  await expect(page).toHaveURL(/my_conter/)
  expect(mall.sent(weitao.like_article)).toHaveLength(1)
  expect(mall.sent(weitao.focus_user)).toHaveLength(1)
})

test('an answer from before a like or a follow takes neither back', async ({ open, page }) => {
  await open(feed, { as })
  await expect(row(page, '沿着城墙')).toBeVisible()
  let arrive = () => {}
  const late = new Promise<void>((now) => (arrive = now))
  await page.route(`**${weitao.feed_index}*`, async (route) => {
    // The answer is fetched while nothing has been liked or followed, and handed to the page only
    // later. It therefore carries the old state, and the page must not believe it in these two
    // points.
    const before = await route.fetch()
    await late
    await route.fulfill({ response: before })
  })
  // Begun before the city is chosen, so that the request can't slip by unnoticed.
  const asked = page.waitForRequest(`**${weitao.feed_index}*`)
  await chooseCity(page, '陕西省', '西安市')
  await asked
  await like(page, '沿着城墙').evaluate((heart: HTMLElement) => heart.click())
  await tap(page, '关注顾晚舟')
  await expect(button(page, '已关注顾晚舟')).toBeVisible()
  arrive()
  // This row belongs to the feed before the change of city. Once it is gone the old answer has
  // arrived, and the two checks after it mean something.
  await expect(row(page, '三菜一汤')).toHaveCount(0)
  await expect(like(page, '沿着城墙')).toHaveAttribute('aria-pressed', 'true')
  await expect(button(page, '已关注顾晚舟')).toBeVisible()
})

test('whoever follows somebody for the first time finds their articles', async ({ open, page, mall }) => {
  // Emptied before the page opens, so the tab begins with nothing in it.
  mall.state.community.follows = []
  await open(feed, { as })
  await tab(page, '关注').click()
  await expect(page.getByText('这里还没有内容')).toBeVisible()
  await tap(page, '关注顾晚舟')
  await expect(row(page, '沿着城墙')).toBeVisible()
  // The rows got there without the whole feed being loaded a second time.
  expect(mall.sent(weitao.feed_index)).toHaveLength(1)
})

test('what the mall says stands there in place of a feed, and of goods for a post', async ({
  open,
  page,
  mall,
}) => {
  for (const [entry, path] of [
    [weitao.feed_index, feed],
    [weitao.post_goods_search, '/community/goods'],
  ] as const) {
    mall.force(entry, { code: 1, msg: '', data: { msg: '社区维护中' } })
    await open(path, { as })
    await expect(button(page, '重新加载')).toBeVisible()
    // Looked for in the main part of the page, since the words have to stand where the rows would
    // be and not just in a passing message.
    await expect(page.getByRole('main').getByText('社区维护中')).toBeVisible()
  }
})

test("the platform has no page, which would be one's own", async ({ open, page }) => {
  await page.route(`**${weitao.feed_index}*`, async (route) => {
    const answer = await (await route.fetch()).json()
    // Articles of all tabs are changed, so it doesn't matter which one is shown. An author with
    // the id 0 stands for the platform.
    for (const article of answer.data.listcont.flat())
      Object.assign(article, { from_user: 0, from_user_name: '' })
    await route.fulfill({ json: answer })
  })
  await open(feed, { as })
  await tap(row(page, '三菜一汤'), '查看图片1')
  const viewer = page.getByRole('dialog', { name: '查看大图' })
  await expect(viewer).toContainText('平台')
  // The link to the whole text has to be the only one: a link to the author would lead to the
  // member's own page.
  await expect(viewer.getByRole('link')).toHaveText(['查看全文'])
})
