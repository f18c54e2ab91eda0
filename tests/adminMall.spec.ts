/*
 * Drives the management screens of a mall in a browser and compares what they show with what the
 * mall holds and was sent. A test prepares `mall.state` where it needs to, opens a screen as a
 * given member, acts through visible texts, then reads the page, `mall.sent` or a live object of
 * the state. `mall.force` arranges one coming answer of an entry: a refusal, a wait, given data or
 * a failure. It must therefore stand before the step that sends the request. Counts of requests
 * show that a double click or a retry sent no more than it should.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, dialog, drawn, expect, go, hold, row, tab, tap, test } from './app'

/** Manages the mall. */
const as = 11
const { admin } = ApiTable

const card = (page: Page, name: string) => page.getByRole('region', { name })
/**
 * Playwright refuses to act on a locator that matches several elements, so this holds only while a
 * screen has a single figure.
 */
const chart = (page: Page) => page.getByRole('figure')

test('from the member centre to yesterday by the hour', async ({ open, page, mall }) => {
  const { orders, now } = mall.state
  // Midnight is that of UTC+8, whatever the zone of the machine: shift by 8 hours, cut to whole
  // days, shift back. At 02:00 UTC it is 10:00 there, so the result is 16:00 UTC of the day
  // before.
  const midnight = Math.floor((now() + 8 * 3_600_000) / 86_400_000) * 86_400_000 - 8 * 3_600_000
  // Sixty days back takes every order out of yesterday, so that the three moved below are the only
  // ones counted there.
  for (const order of orders) order.paid_at = now() - 60 * 86_400_000
  const sold = orders.filter(({ is_pay, is_cancel, store_id }) => is_pay && !is_cancel && store_id === 1)
  // 13.5 hours before midnight is 10:30 yesterday, in the middle of the hour that the tooltip is
  // asked for below.
  for (const order of sold.slice(0, 3)) order.paid_at = midnight - 13.5 * 3_600_000

  await open('/account/centre', { as })
  await page.getByRole('link', { name: '商城管理' }).click()
  await expect(page.getByText('许知远')).toBeVisible()
  await tap(page, '支付金额')
  await page.getByText('支付订单').last().click()
  await tap(page, '确认')
  const sales = card(page, '销售走势')
  await tab(sales, '昨日').click()
  // A label 22 belongs to an axis of hours, so the chart of yesterday is drawn before its box is
  // measured.
  await expect(chart(page).getByText('22', { exact: true })).toBeVisible()
  const { x, y, width, height } = (await chart(page).boundingBox())!
  // The drawing area is taken to run from 5% to 95% of the width, with 24 hours and so 23 gaps
  // between them. Hour 10 lies at 0.05 + 0.9 × 10 / 23, about 44% of the width. Other margins in
  // the chart need other numbers here.
  await page.mouse.move(x + width * (0.05 + (0.9 * 10) / 23), y + height / 2)
  await expect(chart(page)).toContainText(/10时\s*支付订单 : 3单/)
  await expect(chart(page)).toHaveAccessibleName('支付订单走势')

  const counters = card(page, '销售统计')
  await tab(counters, '昨日').click()
  await expect(counters.getByText('3', { exact: true })).toBeVisible()
  // The counters ask once on opening, without a start date, and again for yesterday, where both
  // ends are the same day.
  const [first, later] = mall.sent(admin.index.index)
  expect(first).not.toHaveProperty('date_start')
  expect(later!.date_start).toBe(later!.date_end)
})

test('quick changes of period never mix, and what is lost can be had again', async ({ open, page, mall }) => {
  await open('/admin', { as })
  // The first chart must be there before an answer is forced, or the opening request would use up
  // the one meant for yesterday.
  await expect(chart(page).getByText('0', { exact: true })).toBeVisible()
  let answer = () => {}
  mall.force(admin.index.chart, new Promise<void>((settled) => (answer = settled)))
  const sales = card(page, '销售走势')
  await tab(sales, '昨日').click()
  // Yesterday's request has to reach the mall before the next tab is chosen, so that it is the one
  // kept waiting.
  await expect.poll(() => mall.sent(admin.index.chart)).toHaveLength(2)
  await tab(sales, '7日').click()
  await expect(
    chart(page)
      .getByText(/^\d\d-\d\d$/)
      .first(),
  ).toBeVisible()
  // Yesterday's answer comes after that of the 7 days. If it were still drawn, hours would replace
  // the dates that are looked for below.
  answer()
  mall.force(admin.index.chart, 'lost')
  await tab(sales, '30日').click()
  await expect(
    chart(page)
      .getByText(/^\d\d-\d\d$/)
      .first(),
  ).toBeVisible()
  await button(sales, /轻触重试/).click()
  await expect(button(sales, /轻触重试/)).toHaveCount(0)
  // Opening, yesterday, 7 days, the lost 30 days and its retry make five.
  expect(mall.sent(admin.index.chart)).toHaveLength(5)
})

test('a chart whose code doesn’t come can be had again, and nobody reads zeros before', async ({
  open,
  page,
  mall,
}) => {
  const answer = hold(mall, admin.index.index)
  // Only the first request for the drawing code fails, so the retry can load it.
  await page.route(/assets\/drawing-/, (route) => route.abort(), { times: 1 })
  await open('/admin', { as })
  // While the counters have no answer they show a dash, which nobody can take for a count of zero.
  await expect(card(page, '销售统计').getByRole('definition').first()).toHaveText('-')
  answer()
  await button(card(page, '销售走势'), /轻触重试/).click()
  await expect(chart(page)).toBeVisible()
})

test('the names of the mall in the chart are texts, whatever they hold', async ({ open, page, mall }) => {
  // The label on the axis leaves out what stands before the first dash, here the whole tag, and
  // shows 1-2. The tooltip has the full text. Were it inserted as markup, the picture would fail
  // to load and its handler would set `window.drawn`.
  const point = { time: '<img src=x onerror="window.drawn=1">-1-2', order_num: 1, user_num: 1, goods_num: 1 }
  mall.force(admin.index.chart, { data: { list: [{ ...point, total_pay_price: 1 }] } })
  await open('/admin', { as })
  await expect(chart(page).getByText('1-2')).toBeVisible()
  await chart(page).hover()
  await expect(chart(page)).toContainText('<img src=x')
  expect(await page.evaluate(() => 'drawn' in window)).toBe(false)
})

test('the office grows with the page, up to a limit', async ({ open, page }) => {
  await open('/admin/goods', { as })
  const root = page.locator('html')
  await expect(root).toHaveCSS('font-size', '104px')
  // Rows follow the root at 0.14 of its size: 104 × 0.14 = 14.56, and 232 × 0.14 = 32.48 on the
  // wide page. The heading below stays at 16px.
  await expect(row(page, /./).first()).toHaveCSS('font-size', '14.56px')
  await page.setViewportSize({ width: 1000, height: 800 })
  await expect(root).toHaveCSS('font-size', '232px')
  await expect(row(page, /./).first()).toHaveCSS('font-size', '32.48px')
  await expect(tab(page, '出售中')).toHaveCSS('font-size', '32.48px')
  await expect(page.getByRole('heading', { name: '商品管理' })).toHaveCSS('font-size', '16px')
})

test('a screen that has grown is found where it was left, by those who want less motion, too', async ({
  open,
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.setViewportSize({ width: 800, height: 800 })
  await open('/admin/categories', { as })
  await expect(page.getByRole('button', { name: /^节日礼盒/ })).toBeVisible()
  await page.getByRole('button', { name: /^节日礼盒/ }).scrollIntoViewIfNeeded()
  const place = () => page.evaluate(() => scrollY)
  const left = await place()
  // Without a real scroll the comparison at the end would hold for 0 and 0 and prove nothing.
  expect(left).toBeGreaterThan(100)
  await go(page, '/account/centre')
  // Going back before the other screen is there would not test a return to a screen that was left.
  await expect(page.getByText('许知远')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('button', { name: /^节日礼盒/ })).toBeInViewport()
  expect(await place()).toBe(left)
})

test('whoever does not manage the mall is told so, and goes back', async ({ open, page }) => {
  await open('/account/centre', { as: 1 })
  await expect(page.getByText('林小满')).toBeVisible()
  await go(page, '/admin')
  await expect(dialog(page)).toContainText('您不是管理员')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/account\/centre/)
})

test('a goods leaves the shelf, comes back, and is deleted; Back and a refusal change nothing', async ({
  open,
  page,
  mall,
}) => {
  // This is the mall's own object, not a copy, so later reads of `status` and `is_delete` show
  // what the requests did.
  const peach = mall.state.goods.find(({ name }) => name.includes('水蜜桃'))!
  await open('/admin/goods', { as })
  const search = page.getByPlaceholder('搜索商品')
  // Only a search filters, not the word that is typed.
  await search.fill('水蜜桃')
  await tab(page, '已下架').click()
  await expect(page.getByText('没有任何商品哦~')).toBeVisible()
  await tab(page, '出售中').click()
  // A fourth row shows that the typed word was not applied by changing tabs; the search would
  // leave one row.
  await expect(row(page, /./).nth(3)).toBeVisible()
  await search.press('Enter')
  await expect(row(page, '水蜜桃')).toHaveCount(1)

  // Opens the menu of the row first, since the entry is then looked for on the whole page. The
  // dialog that follows is left to the caller.
  async function choose(entry: string) {
    await tap(row(page, '水蜜桃'), '更多')
    await tap(page, entry)
  }
  await choose('下架')
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  mall.force(admin.goods.set_status, { code: 1, msg: '系统维护中' })
  // Back closed the dialog but not the menu, so the entry is tapped again without `choose`.
  await tap(page, '下架')
  await tap(page, '确认')
  await expect(page.getByText('系统维护中')).toBeVisible()
  expect(peach.status).toBe(1)
  await choose('下架')
  // A double click must send one request; the list of statuses below would otherwise hold another
  // '0'.
  await button(page, '确认').dblclick()
  await expect(page.getByText('没有任何商品哦~')).toBeVisible()
  await go(page, `/goods/detail?id=${peach.id}`)
  await expect(page.getByText('商品已下架')).toBeVisible()
  // Dismissing the message leads back to the list of goods, where the next tab is tapped.
  await tap(page, '我知道了')

  await tab(page, '已下架').click()
  await choose('上架')
  await expect(dialog(page)).toContainText('是否上架该商品')
  await tap(page, '确认')
  await expect(row(page, '水蜜桃')).toHaveCount(0)
  expect(peach.status).toBe(1)
  // The refused request, the one that took the goods off the shelf and the one that put it back.
  // The dialog left by Back adds nothing.
  expect(mall.sent(admin.goods.set_status).map(({ status }) => status)).toEqual(['0', '0', '1'])

  await tab(page, '出售中').click()
  await choose('删除')
  await tap(page, '确认')
  await expect(page.getByText('操作成功')).toBeVisible()
  await expect(row(page, '水蜜桃')).toHaveCount(0)
  // Deleting marks the goods in the state and does not remove the object.
  expect(peach.is_delete).toBe(1)
})

const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

test('a category is made once after a lost answer, stands in the shop, and goes when it is hidden', async ({
  open,
  page,
  mall,
}) => {
  await open('/admin/categories', { as })
  await page.getByRole('link', { name: '添加' }).click()
  await tap(page, '保存')
  await expect(dialog(page)).toContainText('请填写分类名称')
  await tap(page, '我知道了')
  await page.getByLabel('分类名称').fill('夏日冰饮')
  // Its picture is uploaded when it is chosen, and a failed one by another tap.
  const { upload_image } = ApiTable.default
  mall.force(upload_image, { code: 1, msg: '图片无法识别' })
  // The extension is in capitals and must still get as far as the upload, where the forced refusal
  // waits.
  await page
    .locator('input[type=file]')
    .first()
    .setInputFiles({ name: 'IMG_1.JPEG', mimeType: 'image/jpeg', buffer: dot })
  await expect(page.getByText('图片无法识别')).toBeVisible()
  await page.getByText('轻触重试').click()
  await expect(page.getByText('轻触重试')).toBeHidden()
  expect(mall.sent(upload_image)).toHaveLength(2)
  // The mall carries out an unanswered request, but the page doesn't learn of it. Saving again
  // must not make a second category, which the count of one below checks.
  mall.force(admin.cat.edit, 'unanswered')
  await tap(page, '保存')
  await expect(page.getByText('刚才的提交没有收到回复')).toBeVisible()
  await tap(page, '保存')
  await expect(page.getByText('保存成功')).toBeVisible()
  await expect(page).toHaveURL(/admin\/categories/)
  const made = button(page, /夏日冰饮/)
  await expect(made).toHaveCount(1)
  // The fields travel as one JSON text in `form`. The first request is read, as that one made the
  // category.
  const { pic_url, parent_id, is_show } = JSON.parse(String(mall.sent(admin.cat.edit)[0]!.form))
  expect({ parent_id, is_show }).toEqual({ parent_id: 0, is_show: 1 })
  expect(pic_url).toMatch(/^\/uploads/)

  // Asks the list that buyers get, past the management screen, so it tells what the mall really
  // publishes.
  const listed = async () => {
    const { list } = (await (await page.request.get('/api/default/cat-list')).json()).data
    return list.some(({ name }: { name: string }) => name === '夏日冰饮')
  }
  expect(await listed()).toBe(true)
  const item = page.getByRole('listitem').filter({ has: made })
  await tap(item, '更多')
  await tap(item, '隐藏')
  await tap(page, '否')
  // The dialog must be gone before the next tap. The menu is still open after a No, so 隐藏 is
  // tapped directly.
  await expect(button(page, '否')).toHaveCount(0)
  await tap(item, '隐藏')
  await tap(page, '是')
  await expect(button(item, '显示')).toBeVisible()
  expect(await listed()).toBe(false)
  await tap(item, '删除')
  await tap(page, '是')
  await expect(made).toHaveCount(0)
  // Its menu went with it: the next one opens at once.
  await tap(page.getByRole('listitem').filter({ hasText: '图书文具' }), '更多')
  await expect(button(page, '删除')).toBeVisible()
})

test('a category is edited whole, loses a picture, and keeps what the mall refuses to change', async ({
  open,
  page,
  mall,
}) => {
  mall.force(admin.cat.detail, 'lost')
  await open('/admin/category?id=1', { as })
  // As long as the category isn't loaded there is no save button, so an empty form can't overwrite
  // it.
  await expect(button(page, '保存')).toHaveCount(0)
  await tap(page, '重新加载')
  await expect(page.getByText('鲜果专场')).toBeVisible()
  await page.getByRole('button', { name: '删除' }).first().click()
  // Its own sub-category can't be what it stands in.
  await tap(page, /^父级分类/)
  await page.getByText('--当季水果').click()
  await tap(page, '确认')
  await tap(page, '保存')
  await expect(page.getByText('不能选择自己或下级分类')).toBeVisible()
  await tap(page, /^父级分类/)
  await page.getByText('无', { exact: true }).last().click()
  await tap(page, '确认')
  await button(page, '保存').dblclick()
  await expect(page.getByText('保存成功')).toBeVisible()
  // One request was refused for the parent and one was saved, so the refusal came from the mall
  // and the double click counted once.
  expect(mall.sent(admin.cat.edit)).toHaveLength(2)
  expect(mall.state.categories.find(({ id }) => id === 1)).toMatchObject({ pic_url: '', name: '时令鲜果' })

  await go(page, '/admin/categories')
  await tap(page.getByRole('listitem').filter({ hasText: '图书文具' }), '更多')
  await tap(page, '删除')
  await tap(page, '是')
  await expect(dialog(page)).toContainText('该分类下还有商品')
})

test('a category keeps its parent when the answer with the names is late, and then lost', async ({
  open,
  page,
  mall,
}) => {
  let lose = () => {}
  const lost = new Promise<void>((ended) => (lose = ended))
  // Holds the first request for the names until `lose` is called, then aborts it. Later requests
  // pass, as the route serves once.
  await page.route(`**${admin.cat.parents}`, (route) => lost.then(() => route.abort()), { times: 1 })
  await open('/admin/category?id=2', { as })
  const parent = button(page, /^父级分类/)
  await expect(parent).not.toContainText('无')
  await parent.click()
  await expect(page.getByText('--当季水果')).toBeVisible()
  // The wait starts before the abort, or the event could pass unnoticed.
  const failure = page.waitForEvent('requestfailed')
  lose()
  await failure
  await drawn(page)
  await tap(page, '确认')
  await expect(parent).toContainText('时令鲜果')
  await tap(page, '保存')
  await expect(page.getByText('保存成功')).toBeVisible()
  // Category 1 is the parent shown above; the late failure, with the picker open, must not turn it
  // into none.
  expect(JSON.parse(String(mall.sent(admin.cat.edit)[0]!.form))).toMatchObject({ parent_id: 1 })
})

test('a bad review is answered for buyers to read, another one is hidden', async ({ open, page, mall }) => {
  const { comments } = mall.state
  const late = comments.find(({ content }) => content.includes('等了五天'))!
  const other = comments.find(({ content }) => content.includes('不会再买'))!
  await open('/admin/comments', { as })
  await tab(page, '差评').click()
  const bad = row(page, '等了五天')
  await bad.getByRole('link', { name: '回复' }).click()
  await tap(page, '发布回复')
  await expect(page.getByText('请填写回复内容')).toBeVisible()
  await page.getByPlaceholder('请输入回复内容').fill('非常抱歉，已为您补发。')
  mall.force(admin.comment.reply, 'lost')
  await tap(page, '发布回复')
  await expect(page.getByText('网络不给力')).toBeVisible()
  // The reply is sent again without being typed again, so the failed attempt must keep the text.
  // With the double click counting once, two requests are sent in all.
  await button(page, '发布回复').dblclick()
  await expect(page.getByText('回复成功')).toBeVisible()
  await expect(page).toHaveURL(/admin\/comments/)
  // Once answered, the comment leaves the bad ones; the hidden one below stays in its place with a
  // mark.
  await expect(bad).toHaveCount(0)
  expect(mall.sent(admin.comment.reply)).toHaveLength(2)

  await tap(row(page, '不会再买'), '隐藏')
  await expect(row(page, '不会再买')).toContainText('已隐藏')
  expect(other.is_hide).toBe(1)
  await tab(page, '已回复').click()
  await expect(bad.getByRole('link', { name: '修改回复' })).toBeVisible()
  await page.getByRole('link', { name: '商家' }).click()
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('商家评论')
  // The request follows the tap on the link, so the latest one is polled until it carries both
  // values.
  await expect.poll(() => mall.sent(admin.comment.list).at(-1)).toMatchObject({ is_mch: '1', score: '3' })

  await go(page, `/goods/detail?id=${late.goods_id}`)
  await button(page, /查看全部/)
    .first()
    .click()
  await expect(page.getByText('非常抱歉，已为您补发。').first()).toBeVisible()
})

test('the order screen shows how it will be: its filters open and keep their place', async ({
  open,
  page,
  mall,
}) => {
  await open('/admin/orders', { as })
  const bar = page.getByRole('navigation', { name: '商城管理' })
  await expect(bar.getByRole('link')).toHaveText(['首页', '商品'])
  await expect(bar.locator('[aria-current]')).toHaveCount(0)
  await tap(page, '更多')
  await tab(page, '售后订单').click()
  await expect(page.getByText('待处理')).toHaveCount(0)
  await tab(page, '订单列表').click()
  await expect(page.getByText('待处理')).toBeVisible()

  await tap(page, '汇总')
  await page.getByRole('radio', { name: '自定义' }).click()
  await expect(page.getByText('开始日期')).toBeVisible()
  // No dates are chosen, yet the choice of 自定义 is kept and found when the filter opens again.
  await tap(page, '确认')
  await tap(page, '汇总')
  await expect(page.getByRole('radio', { name: '自定义' })).toBeChecked()
  await tap(page, '取消')
  // The filters and tabs of this screen work without asking any management entry.
  expect(mall.requests.filter(({ entry }) => entry.startsWith('/admin'))).toEqual([])
  await bar.getByRole('link', { name: '商品' }).click()
  await expect(bar.locator('[aria-current]')).toHaveText('商品')
})
