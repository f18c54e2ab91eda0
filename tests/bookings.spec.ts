/*
 * Walks through bookings in a browser against a simulated mall, from choosing an offer to payment,
 * write-off, refund and review. Tests open a page as a member, steer the mall's answers with
 * `force`, `hold` or `rewrite`, and in many cases change `mall.state` directly to play what
 * happens outside the page. The screen shows what the member is told, while `mall.sent` and
 * `mall.state` show whether something was sent, booked or paid once. Changes to an answer must be
 * in place before the step that triggers the request.
 */
import type { Page } from '@playwright/test'
import { decide } from '../demo/booking/state/orders'
import type { Mall } from '../demo/mall'
import { catchUp } from '../demo/mall/state/later'
import { ApiTable, button, dialog, expect, go, hold, rewrite, row, tab, tap, test } from './app'
import { drag } from './finger'

const { book } = ApiTable

/** The bookings that were made while the test ran. */
const booked = ({ state }: Mall) => state.orders.filter(({ id, kind }) => kind === 'BOOK' && id > 100_000)
/**
 * `money` is in yuan while `pay_price` on an order is in cents: a booking with `pay_price` 9800
 * takes a balance of 900 to 802.
 */
const buyer = ({ state }: Mall) => state.members.find(({ id }) => id === 60)!
/**
 * Adds up the places of all combinations of an offer, so a booking lowers the sum by one whichever
 * combination was chosen.
 */
const placesLeft = ({ state }: Mall, offer: number) =>
  state.booking.offers.find(({ id }) => id === offer)!.combinations.reduce((sum, { num }) => sum + num, 0)

/** The checkout of an offer; values by their ids. */
const checkout = (id: number, ...values: number[]) =>
  `/book/submit?goods_info=${JSON.stringify([{ id, attr: values.map((attr_id) => ({ attr_id, attr_group_name: '规格', attr_name: '所选' })) }])}`
/** 98 yuan, no specifications, and a form with one field that the mall wants. */
const CARE = 1008

const picture = {
  name: 'hair.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}
/**
 * Waits until the named tab is the selected one, which the tests take as the sign that a flow has
 * arrived at the right list.
 */
const readTab = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')

test('a haircut is booked with form and picture, shown at the counter, written off and reviewed', async ({
  open,
  page,
  mall,
  friend,
}) => {
  // Triples the time limit, since this one test goes through the whole life of a booking with two
  // people.
  test.slow()
  const left = placesLeft(mall, 1002)
  await open('/book/list', { as: 60, on: { phone: 'app', pay: 'paid' } })
  await tab(page, '美发护理').click()
  await row(page, '资深发型师剪发').getByRole('link').click()
  await expect(page.getByText('请选择', { exact: true })).toBeVisible()
  await tap(page, '立即预约')
  // The first tap opens the choice of specifications; the second tries to go on with nothing
  // chosen and is refused with a message on top.
  await tap(page, '立即预约')
  await expect(dialog(page).last()).toContainText('请选择发型师')
  await tap(page, '我知道了')
  await tap(page, '小鹿')
  await tap(page, '立即预约')

  await expect(page.getByText('发型师：小鹿')).toBeVisible()
  await page.getByLabel('怎么称呼您').fill('可可')
  await page.getByRole('radio', { name: '及肩' }).click()
  await page.getByRole('checkbox', { name: '造型教学' }).click()
  await page.locator('input[type=file]').setInputFiles(picture)
  await expect(page.getByRole('img', { name: '想剪的样子' })).toBeVisible()
  await button(page, '提交').dblclick()
  await tap(page, '微信支付')
  await readTab(page, '待使用')
  // The double click on the submit button must have produced a single request. Sent values are
  // compared as strings, as in '1002'.
  expect(mall.sent(book.submit)).toHaveLength(1)
  expect(mall.sent(book.submit)[0]).toMatchObject({ gid: '1002', pay_type: 'WECHAT_PAY', order_origin: '2' })
  const [order] = booked(mall)
  expect(order).toMatchObject({ is_pay: 1, payment: 0, pay_price: 16800 })
  expect(placesLeft(mall, 1002)).toBe(left - 1)

  const card = row(page, order!.order_no)
  // The refusal holds for one request: it must show its message without opening an empty code
  // dialog, and the next tap gets the code.
  mall.force(book.get_qrcode, { code: 1, msg: '门店还没有开门' })
  await button(card, '核销码').click()
  await expect(page.getByText('门店还没有开门')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
  await button(card, '核销码').click()
  await expect(page.getByRole('img', { name: '核销二维码' })).toBeVisible()

  // The clerk's own phone reads the address.
  const counter = await friend(21, `/book/write-off?order_id=${order!.id}`)
  await expect(counter.getByText('造型教学')).toBeVisible()
  await expect(button(counter, '放大想剪的样子：')).toBeVisible()
  await tap(counter, '确认核销')
  // Cancelling the question must leave the mall untouched; the request goes out after the second
  // question is confirmed.
  await tap(counter, '取消')
  expect(mall.sent(book.write_off)).toHaveLength(0)
  await tap(counter, '确认核销')
  await tap(counter, '确认')
  await expect(dialog(counter)).toContainText('核销成功')
  await tap(counter, '我知道了')
  await expect(counter).toHaveURL(/account|user/)
  // Opening the address again stands for a second scan of the same code, which must find the
  // booking used and offer no write-off.
  await counter.goto(`/#/book/write-off?order_id=${order!.id}`)
  await expect(counter.getByRole('heading', { name: '已使用' })).toBeVisible()
  await expect(button(counter, '确认核销')).toHaveCount(0)
  await counter.context().close()

  // Closing the code is enough for the list to notice the write-off: the card leaves 待使用 without a
  // reload.
  await page.getByRole('dialog', { name: '核销二维码' }).click()
  await expect(card).toHaveCount(0)

  await tab(page, '已使用').click()
  await row(page, order!.order_no).getByRole('link', { name: '评价' }).click()
  await page.getByLabel('评价内容').fill('剪得很好，回家也好打理')
  await tap(page, '提交')
  await tap(page, '我知道了')
  await readTab(page, '已使用')
  await expect(row(page, order!.order_no).getByRole('link', { name: '评价' })).toHaveCount(0)
  await go(page, '/book/goods?id=1002')
  await expect(page.getByText('剪得很好，回家也好打理')).toBeVisible()
})

/**
 * The last value is the expected `is_pay`, which also picks the tab: 1 leads to 待使用, 0 to 待付款. The
 * booking exists in each case, because a failed payment leaves it open instead of undoing it.
 */
const ends: [
  title: string,
  pay: 'paid' | 'cancelled' | 'no-list' | undefined,
  told: string,
  status: number,
][] = [
  ['paid', 'paid', '', 1],
  ['cancelled', 'cancelled', '订单尚未支付', 0],
  ['without a list of channels', 'no-list', '获取支付通道失败', 0],
  ['without a payment service', undefined, '获取支付通道失败', 0],
]
for (const [title, pay, told, status] of ends)
  test(`a booking through Alipay, ${title}, leads on to the list`, async ({ open, page, mall }) => {
    // Where `pay` is undefined, `on` is undefined as well, so the page runs without the app's
    // payment service.
    await open(checkout(CARE), { as: 60, on: pay && { phone: 'app', pay } })
    await page.getByLabel('联系人').fill('可可')
    await tap(page, '提交')
    await tap(page, '支付宝支付')
    if (told) {
      await expect(dialog(page)).toContainText(told)
      await tap(page, '我知道了')
    }
    await readTab(page, status ? '待使用' : '待付款')
    expect(booked(mall)).toHaveLength(1)
    expect(booked(mall)[0]).toMatchObject({ is_pay: status, pay_price: 9800 })
  })

test('the balance pays once, whatever is tapped, refused or lost on the way', async ({
  open,
  page,
  mall,
}) => {
  await open('/book/list', { as: 60 })
  await go(page, checkout(CARE))
  await page.getByText('余额支付').click()
  await tap(page, '提交')
  await expect(dialog(page)).toContainText('当前账户余额：900')
  // Back answers no question.
  await page.goBack()
  // Back closes the question, and that must not count as consent: nothing has been sent.
  await expect(dialog(page)).toHaveCount(0)
  expect(mall.sent(book.submit)).toHaveLength(0)

  await page.getByLabel('想说的话').fill('对薰衣草过敏')
  await tap(page, '提交')
  await tap(page, '确定')
  // The required field is left empty on purpose. The refusal comes after the balance was
  // confirmed, and the optional text must survive it.
  await expect(dialog(page)).toContainText('请填写联系人')
  await tap(page, '我知道了')
  await expect(page.getByLabel('想说的话')).toHaveValue('对薰衣草过敏')
  await page.getByLabel('联系人').fill('可可')

  // The mall has booked and taken the money, and its answer doesn't arrive.
  mall.force(book.submit, 'unanswered')
  await tap(page, '提交')
  await tap(page, '确定')
  // Without an answer the page can't tell paid from unpaid, so it leads to the list of all
  // bookings instead of one state.
  await readTab(page, '全部')
  await expect(row(page, '头皮舒缓护理').first()).toContainText('待使用')
  // The same booking is filled in and sent again after the notice. It must end as the first one
  // did: one booking and 900 - 98 = 802, where a second charge would leave 704.
  await go(page, checkout(CARE))
  await expect(page.getByText('刚才的提交没有收到回复，可能已经成功')).toBeVisible()
  await page.getByLabel('联系人').fill('可可')
  await page.getByLabel('想说的话').fill('对薰衣草过敏')
  await page.getByText('余额支付').click()
  await tap(page, '提交')
  await tap(page, '确定')
  await readTab(page, '待使用')
  expect(booked(mall)).toHaveLength(1)
  expect(buyer(mall).money).toBe(802)
})

test('nobody pays more from the balance than they saw', async ({ open, page, mall }) => {
  await open(checkout(CARE), { as: 60 })
  await page.getByLabel('联系人').fill('可可')
  await page.getByText('余额支付').click()
  // Raises the price from 98 to 128 in later previews while the open page still shows the old one.
  // Submitting has to compare the two and ask again before the balance is touched.
  await rewrite(page, book.submit_preview, (preview) => (preview.level_price = '128.00'))
  await tap(page, '提交')
  await tap(page, '确定')
  await expect(dialog(page)).toContainText('现在需要支付￥128.00')
  await tap(page, '取消')
  // After the refusal the form shows the new total and keeps what was entered, so a further
  // attempt starts from the real price.
  await expect(page.getByText('总计：￥128.00')).toBeVisible()
  await expect(page.getByLabel('联系人')).toHaveValue('可可')
  expect(mall.sent(book.submit)).toHaveLength(0)
})

test('what was left open is paid later, from the list or from its own screen, or cancelled', async ({
  open,
  page,
  mall,
}) => {
  await open('/book/list', { as: 60, on: { phone: 'app', pay: 'paid' } })
  await go(page, '/book/orders?status=0')
  const order = mall.state.orders.find(({ id }) => id === 6001)!
  const card = row(page, order.order_no)
  await button(card, '支付').click()
  // Back closes the choice of payment and leaves the list in place, so the same button opens it
  // again.
  await page.goBack()
  await button(card, '支付').click()
  await tap(page, '线上支付')
  mall.force(book.order_pay, { code: 1, msg: '名额已被占用' })
  await tap(page, '微信支付')
  await expect(page.getByText('名额已被占用')).toBeVisible()

  await card.getByRole('link').first().click()
  await expect(page.getByText('到店时间：')).toBeVisible()
  await tap(page, '支付')
  await tap(page, '余额支付')
  await tap(page, '确定')
  // The screen stays and tells the new state.
  await expect(button(page, '核销码')).toBeVisible()
  // The refused attempt from the list was sent too, so the last request is the one that paid.
  expect(mall.sent(book.order_pay).at(-1)).toMatchObject({
    id: '6001',
    pay_type: 'BALANCE_PAY',
    parent_id: '0',
  })
  // The buyer starts with 900, so this payment took 398.
  expect(buyer(mall).money).toBe(502)
  await page.goBack()
  await expect(card).toHaveCount(0)

  // Makes the same order unpaid again behind the page's back; changing the tab then loads it with
  // its cancel button.
  Object.assign(order, { is_pay: 0, payment: -1 })
  await tab(page, '全部').click()
  await button(card, '取消').click()
  await expect(card).toHaveCount(0)
  expect(order.is_cancel).toBe(1)
})

test('a refund gives money and place back, or leaves the booking as it was', async ({ open, page, mall }) => {
  const { state } = mall
  const tea = state.orders.find(({ id }) => id === 6004)!
  const left = placesLeft(mall, 1004)
  await open('/book/orders?status=1', { as: 60 })
  await button(row(page, tea.order_no), '申请退款').click()
  await expect(dialog(page)).toContainText('申请退款成功')
  await tap(page, '我知道了')
  await readTab(page, '售后')
  const card = row(page, tea.order_no)
  await expect(card).toContainText('退款申请中')
  await expect(card.getByRole('button')).toHaveCount(0)

  // Plays the merchant refusing the refund. The booking is open again under 待使用 and a second
  // request is possible.
  decide(state, tea, false)
  await tab(page, '待使用').click()
  await card.getByRole('link').first().click()
  await expect(page.getByRole('heading', { name: '待使用' })).toBeVisible()
  await tap(page, '申请退款')
  await tap(page, '我知道了')
  await expect(page.getByRole('heading', { name: '退款申请中' })).toBeVisible()
  // The merchant is set to work and the mall's clock moved a minute ahead before `catchUp`, which
  // then settles the waiting refund. With the clock moved afterwards, the refund might not be due
  // yet.
  state.merchantAtWork = true
  state.now = () => Date.now() + 60_000
  catchUp(state)
  await page.reload()
  await expect(page.getByRole('heading', { name: '已退款' })).toBeVisible()
  // The 68 paid for the booking comes back on top of 900, and its place is free again.
  expect(buyer(mall).money).toBe(968)
  expect(placesLeft(mall, 1004)).toBe(left + 1)
})

test('a booking that the mall no longer shows after a step leads to the list', async ({
  open,
  page,
  mall,
}) => {
  await open('/book/order?oid=6004', { as: 60 })
  await expect(button(page, '申请退款')).toBeVisible()
  // Holds the detail request that follows the refund, so that the booking can vanish from the mall
  // before it is looked up. The lookup must then fail with one message and lead on to the list.
  const answer = hold(mall, book.order_detail)
  await tap(page, '申请退款')
  await expect(dialog(page)).toContainText('申请退款成功')
  mall.state.orders = mall.state.orders.filter(({ id }) => id !== 6004)
  await tap(page, '我知道了')
  answer()
  await expect(dialog(page)).toContainText('预约不存在')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/book\/orders\?status=1/)
  await expect(dialog(page)).toHaveCount(0)
})

test('a booking is written off once, by whoever stands at the counter', async ({ open, page, mall }) => {
  const tea = mall.state.orders.find(({ id }) => id === 6004)!
  await open('/book/list', { as: 5 })
  await go(page, '/book/write-off?order_id=6004')
  // The write-off takes effect in the mall although the page reports a network failure. The page
  // must then show the booking's true state rather than offer the button again.
  mall.force(book.write_off, 'unanswered')
  await button(page, '确认核销').dblclick()
  await tap(page, '确认')
  await expect(page.getByText('网络不给力')).toBeVisible()
  expect(tea.is_confirm).toBe(1)
  await expect(page.getByRole('heading', { name: '已使用' })).toBeVisible()
  await expect(button(page, '确认核销')).toHaveCount(0)
  expect(mall.sent(book.write_off)).toHaveLength(1)
})

test('a clerk who goes back before the answer hears of it all the same', async ({ open, page, mall }) => {
  const tea = mall.state.orders.find(({ id }) => id === 6004)!
  // `used` is the booking's state at the moment the held request is released: 0 lets the write-off
  // succeed, 1 makes it find the booking already written off.
  for (const [told, used] of [
    ['核销成功', 0],
    ['该预约已核销', 1],
  ] as const) {
    tea.is_confirm = 0
    await open('/book/list', { as: 5 })
    await go(page, '/book/write-off?order_id=6004')
    await tap(page, '确认核销')
    const release = hold(mall, book.write_off)
    await tap(page, '确认')
    // Back may come only after the request is out, or there would be no late answer to hear of.
    // Requests add up over both rounds, so one is expected in the first and two in the second.
    await expect.poll(() => mall.sent(book.write_off)).toHaveLength(1 + used)
    await page.goBack()
    await expect(page).toHaveURL(/book\/list/)
    tea.is_confirm = used
    release()
    await expect(dialog(page)).toContainText(told)
    await tap(page, '我知道了')
    await expect(dialog(page)).toHaveCount(0)
    await expect(page).toHaveURL(/book\/list/)
    // Forward returns to the write-off screen, which must show the state as it is now, not as it
    // was when the clerk left.
    await page.goForward()
    await expect(page.getByRole('heading', { name: '已使用' })).toBeVisible()
  }
})

test('a quick change of category never mixes rows, and the merchant stays', async ({ open, page, mall }) => {
  await open('/book/list?mch_id=1', { as: 60 })
  await expect(row(page, '茶艺体验课')).toBeVisible()
  await expect(page.getByRole('tab')).toHaveCount(0)

  await go(page, '/book/list?cid=3')
  await readTab(page, '美发护理')
  let answer = () => {}
  // The next goods request waits for this promise. It belongs to 课程体验, so the later 亲子周末 is
  // answered first and the older answer arrives last, when its rows must be dropped.
  mall.force(book.goods_list, new Promise<void>((go) => (answer = go)))
  await tab(page, '课程体验').click()
  await tab(page, '亲子周末').click()
  await expect(row(page, '亲子陶艺日')).toContainText('免费')
  answer()
  await expect(row(page, '吉他第一课')).toHaveCount(0)
  await tab(page, '即将开放').click()
  await expect(page.getByText('这里还没有可以预约的项目')).toBeVisible()
  // One step back skips the tabs tapped in between and reaches the merchant's list, so changing a
  // category must not add to the history.
  await page.goBack()
  await expect(row(page, '茶艺体验课')).toBeVisible()
})

const refusals: [path: string, as: number, told: string, to: RegExp][] = [
  ['/book/goods?id=99', 60, '该项目已下架', /book\/list/],
  [checkout(99), 60, '该项目已下架', /book\/list/],
  ['/book/submit?goods_info=nonsense', 60, '数据不存在', /#\/$/],
  ['/book/order?oid=6002', 6, '预约不存在', /book\/orders\?status=1/],
  ['/book/write-off?order_id=6002', 6, '预约不存在', /account|user/],
]
// The title is cut at the first "=" to keep JSON out of it. Both checkout addresses then read the
// same, and the message tells them apart, since Playwright refuses duplicate titles in a file.
for (const [path, as, told, to] of refusals)
  test(`${path.split('=')[0]}: whoever has nothing to do there is told so (${told}), and led on`, async ({
    open,
    page,
  }) => {
    await open(path, { as })
    await expect(dialog(page)).toContainText(told)
    await tap(page, '我知道了')
    await expect(page).toHaveURL(to)
  })

test('all comments are read page by page, and a pull begins anew', async ({ open, page, mall }) => {
  const asked = () => mall.sent(book.comment_list).map((sent) => sent.page)
  await open('/book/goods?id=1001', { as: 60 })
  await expect(page.getByText('宝贝评价(23)')).toBeVisible()
  await tap(page, /^查看全部/)
  const panel = page.getByRole('dialog', { name: '全部评价' })
  await expect(panel.getByRole('article')).toHaveCount(10)
  // Scrolling the last comment into view is what asks for the next page.
  await panel.getByRole('article').last().scrollIntoViewIfNeeded()
  await expect.poll(() => panel.getByRole('article').count()).toBeGreaterThan(10)
  // What has just come up hears no finger yet; this waits until it does, at the list's top.
  await panel.getByRole('article').first().click({ trial: true })
  // Requests up to here are counted and skipped, so the check sees just what the pull caused: page
  // 1 alone, with no further page behind it.
  const before = asked().length
  await drag(page, [200, 200], [200, 480])
  await expect.poll(() => asked().slice(before)).toEqual(['1'])
})

test('the second of two quick taps spares the row that has moved there', async ({ open, page, mall }) => {
  await page.clock.install()
  const { order_cancel } = ApiTable.book
  const others = mall.state.orders.filter(({ kind, member_id }) => kind === 'BOOK' && member_id === 60)
  // Makes two bookings unpaid, so that when the first row goes another one with the same button
  // moves into its place.
  for (const other of others.slice(0, 2))
    Object.assign(other, { is_pay: 0, payment: -1, is_cancel: 0, is_confirm: 0 })
  await open('/book/orders?status=0', { as: 60 })
  const rows = page.getByRole('article')
  await expect(rows.nth(1)).toBeVisible()
  const count = await rows.count()
  // The position is taken once and used for both clicks. A locator would find the button anew and
  // couldn't show where a finger at rest would hit.
  const { x, y } = (await rows.first().getByRole('button', { name: '取消' }).boundingBox())!
  // Both taps are quick, however slow the machine is.
  await page.clock.pauseAt(Date.now() + 1000)
  await page.mouse.click(x + 5, y + 5)
  // The second click must wait until the row has gone; earlier it would hit the old row instead of
  // the one that moved up.
  await expect(rows).toHaveCount(count - 1)
  await page.mouse.click(x + 5, y + 5)
  await page.clock.resume()
  await page.getByRole('tab', { name: '待使用' }).click()
  // Loading another tab gives a wrongly sent cancellation time to reach the mall before the
  // requests are counted, as that count is read once without waiting.
  await expect(rows.first()).toContainText('待使用')
  expect(mall.sent(order_cancel)).toHaveLength(1)
})
