/*
 * Covers the writing of reviews, from the review list or an order list through the form and back.
 * Beside the sent data, the tests watch the way back: the form must not stay behind in the
 * history, a long list has to return to its old scroll position, and half-written text may not
 * vanish without a question. `mall.sent` is read after a submit to see which entry received the
 * review and how often.
 */
import { ApiTable, expect, go, rewrite, tap, test } from './app'

const as = 6
const { order } = ApiTable

test('an order is reviewed as a whole, and the reviews stand with the goods', async ({
  open,
  page,
  mall,
}) => {
  test.slow()
  await open('/order/evaluate', { as })
  const waiting = page.getByRole('tab', { name: /^待评价/ })
  await expect(waiting).not.toHaveText('待评价(0)')
  // `match` gives an array with one text, which `Number` converts by way of a string: 待评价(12)
  // becomes ['12'] and then 12. The line above waits until the tab no longer says 0, so that the
  // number is not read too early.
  const before = Number((await waiting.textContent())!.match(/\d+/))
  await page.getByRole('listitem').filter({ hasText: '99草莓' }).getByRole('link', { name: '评价' }).click()

  await expect(page.getByText('每日坚果')).toBeVisible()
  // This is the second goods of the order. Its 中评 is sent as score 2 while the untouched ones stay
  // at 3, hence [3, 2, 3] below. `force` skips Playwright's check that the input itself can be
  // clicked.
  await page.getByLabel('中评').nth(1).check({ force: true })
  await page.getByLabel('评价内容').first().fill('每天一包，刚刚好')
  await page
    .locator('input[type=file]')
    .first()
    .setInputFiles({
      name: 'nuts.png',
      mimeType: 'image/png',
      buffer: Buffer.from('picture'),
    })

  // The first submit is refused, to see that the form keeps its words for another try.
  mall.force(order.comment, { code: 1, msg: '评价太频繁，请稍后再试' })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('评价太频繁')).toBeVisible()
  await expect(page.getByLabel('评价内容').first()).toHaveValue('每天一包，刚刚好')
  await page.getByRole('button', { name: '提交' }).dblclick()
  await expect(page.getByText('评价成功')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page.getByRole('tab', { name: '已完成' })).toHaveAttribute('aria-selected', 'true')

  // The reviews travel as JSON text within one field. The last request is the accepted one, as the
  // refused one stands before it.
  const reviews = JSON.parse(String(mall.sent(order.comment).at(-1)!.goods_list))
  expect(reviews.map(({ score }: { score: number }) => score)).toEqual([3, 2, 3])
  expect(reviews[0]).toMatchObject({ goods_id: 26, content: '每天一包，刚刚好' })
  expect(reviews[0].uploaded_pic_list).toHaveLength(1)
  // One refused request and one accepted make two; a third would mean that the double click was
  // sent twice.
  expect(mall.sent(order.comment)).toHaveLength(2)

  await page.goBack()
  // The list counts goods, not orders: the one order had three, so 12 waiting would become 9.
  await expect(waiting).toHaveText(`待评价(${before - 3})`)
  await page.getByRole('tab', { name: '已评价(3)' }).click()
  await expect(page.getByText('每天一包，刚刚好')).toBeVisible()
  await page.getByRole('link', { name: '每日坚果' }).click()
  await expect(page).toHaveURL(/goods\/detail\?id=26/)
  await expect(page.getByText('每天一包，刚刚好')).toBeVisible()
})

test('a written review keeps its words where it names its order and has no pictures', async ({
  open,
  page,
}) => {
  await open('/order/evaluate', { as })
  await expect(page.getByRole('link', { name: '评价' }).first()).toBeVisible()
  // Put in place after the first load, so the changed answer reaches the page when the other tab
  // asks for its list.
  await rewrite(page, order.evaluate_list, (data) => {
    const review = { order_id: 0, content: '很新鲜', pic_list: null, goods_name: '99草莓', price: '59.90' }
    data.list = [review as unknown as (typeof data.list)[number]]
  })
  await page.getByRole('tab', { name: /^已评价/ }).click()
  await expect(page.getByText('很新鲜').first()).toBeVisible()
})

test('whoever reviewed from the list is back on it, and one step from where they came', async ({
  open,
  page,
}) => {
  await open('/order/rebate', { as })
  await expect(page.getByText('已释放金额')).toBeVisible()
  await page.evaluate(() => void (location.hash = '#/order/list?status=3'))
  const reviewed = page.getByRole('article').filter({ hasText: '每日坚果' })
  await reviewed.getByRole('link', { name: '评价' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(reviewed).toBeVisible()
  await expect(reviewed.getByRole('link', { name: '评价' })).toHaveCount(0)
  // A single step must lead past the list to where the visit began, so neither the form nor a
  // second copy of the list may be left in the history.
  await page.goBack()
  await expect(page).toHaveURL(/rebate/)
})

test('each kind of order is reviewed through its own entries and ends on its own list', async ({
  open,
  page,
  mall,
}) => {
  // The address decides the entry: `pageType` selects group-buy or flash-sale, while `inId` goes
  // through the ordinary entry with type 'IN', as checked after the loop.
  const kinds = [
    ['/order/comment?id=206&pageType=PINTUAN', ApiTable.group.order.comment, /\/pt\/orders\?status=2/],
    ['/order/comment?id=304&pageType=MIAOSHA', ApiTable.miaosha.comment, /\/miaosha\/orders\?status=3/],
    ['/order/comment?inId=401', order.comment, /order\/list\?status=3/],
  ] as const
  await open('/order/evaluate', { as })
  for (const [path, entry, list] of kinds) {
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible()
    await page.evaluate((to) => void (location.hash = `#${to}`), path)
    await page.getByRole('button', { name: '提交' }).click()
    await page.getByRole('button', { name: '我知道了' }).click()
    await expect(page).toHaveURL(list)
    // Every row has an entry of its own, so one request for each also shows that no review went
    // through another row's entry.
    expect(mall.sent(entry)).toHaveLength(1)
  }
  expect(mall.sent(order.comment)[0]).toMatchObject({ order_id: '401', type: 'IN' })
})

test('after a review far down the list one stands where one was', async ({ open, page, mall }) => {
  await open('/order/list?status=3', { as: 6 })
  const rows = page.getByRole('article')
  await expect
    .poll(async () => {
      // More rows arrive when the bottom is reached, so the scrolling is repeated until there are
      // at least 25; row 22, counted from zero, then lies well down the list.
      await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
      return rows.count()
    })
    .toBeGreaterThan(24)
  const far = rows.nth(22)
  await far.scrollIntoViewIfNeeded()
  // Position and request count are taken before leaving. They are what the return is measured
  // against, with less than 3 pixels of difference allowed.
  const { y } = (await far.boundingBox())!
  const asked = mall.sent(order.list).length
  await go(page, '/order/comment?id=113')
  await tap(page, '提交')
  await tap(page, '我知道了')
  // What is in view is asked for again.
  await expect.poll(() => mall.sent(order.list).length).toBeGreaterThan(asked)
  await expect(far).toBeInViewport()
  // Until the answer comes, a line above says that it is on its way.
  await expect.poll(async () => Math.abs((await far.boundingBox())!.y - y)).toBeLessThan(3)
})

/** Where a buyer writes something longer about an order, and the way there. */
const halfWritten = [
  ['a review', 3, '每日坚果', '评价', '评价内容'],
  ['a request for money back', 2, '城市双肩包', '申请售后', '退款原因'],
] as const
for (const [what, status, goods, link, field] of halfWritten) {
  test(`Back asks before ${what} is lost`, async ({ open, page }) => {
    await open(`/order/list?status=${status}`, { as: 6 })
    const row = page.getByRole('article').filter({ hasText: goods })
    // A review is linked from the order's row in the list, but a request for money back from the
    // order's own page, which therefore has to be opened first.
    if (status === 2) await row.getByRole('link').first().click()
    await (status === 2 ? page : row).getByRole('link', { name: link }).click()
    const words = page.getByLabel(field).first()
    await words.fill('写了一半')
    await page.goBack()
    await tap(page, '继续编辑')
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(words).toHaveValue('写了一半')
    // Staying must restore the guard as well: the second step back has to ask again and not leave
    // at once.
    await page.goBack()
    await tap(page, '离开')
    await expect(words).toBeHidden()
    await expect(page.getByRole('link', { name: link }).first()).toBeVisible()
  })
}
