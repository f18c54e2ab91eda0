/*
 * Plays flash sales through the pages against a demo mall whose clock, orders and answers the
 * tests can change. Most tests first put the mall's clock near the begin of a sale, then open a
 * page as a member, act, and compare the screen with the mall's state or the requests it received.
 * The mall's clock and the page's are separate: where a test waits for a sale to begin or end, the
 * page's clock is installed before the page opens and then moved on. Forced or rewritten answers
 * are set up before the request they are meant for.
 */
import { beginOf, goodsIn, hourOf, saleOf } from '../demo/campaigns/state/slots'
import type { Mall } from '../demo/mall'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, dialog, drawn, expect, go, pass, payBy, rewrite, row, tab, tap, test } from './app'

const { miaosha } = ApiTable

/** Nuts for 62.30 in place of 89, at most three in an order. */
const NUTS = 26

/** Puts the mall's clock to so many seconds after the begin of an hour in which a goods is on sale. */
function openSale({ state }: Mall, goods_id: number, seconds: number) {
  const isThere = (hour: number) => goodsIn(state, hour).some(({ id }) => id === goods_id)
  let hour = hourOf(Date.now())
  // Looks for an hour in which the goods is on sale but wasn't the hour before. A negative start
  // therefore lies before the sale, not in an earlier one of the same goods. The loop needs such
  // an hour to exist, or it doesn't end.
  while (!isThere(hour) || isThere(hour - 1)) hour++
  const begun = Date.now()
  let ahead = seconds * 1000
  // The clock keeps running with real time from the chosen point. With 60 seconds it starts one
  // minute into the sale.
  state.now = () => beginOf(hour) + ahead + Date.now() - begun
  // Moves the mall's clock alone, in seconds, also backwards. It is not the pass imported from
  // ./app, which some tests hide behind a local name.
  return (more: number) => void (ahead += more * 1000)
}
/**
 * Leads straight to the checkout with the goods in the address, so a test can ask for amounts that
 * the picker would refuse.
 */
const checkout = (num = 1) =>
  `/miaosha/submit?goods_info=${JSON.stringify({ goods_id: NUTS, attr: [{ attr_group_id: 1, attr_id: 1 }], num })}`
/**
 * New orders are told from others by their high ids. The filler orders of the stock test begin at
 * 90,000 and so don't count.
 */
const bought = ({ state }: Mall) => state.orders.filter(({ id, kind }) => kind === 'MIAOSHA' && id > 100_000)
const member = ({ state }: Mall, id: number) => state.members.find((each) => each.id === id)!

test('somebody waits for a slot, sees it begin, and buys at the amount that was shown', async ({
  open,
  page,
  mall,
}) => {
  // Triples the time limit for this long walk through the shop.
  test.slow()
  const pass = openSale(mall, NUTS, -100)
  await page.clock.install()
  await open('/miaosha/slots', { as: 40 })
  await page.getByRole('tab', { name: '即将开始' }).first().click()
  await expect(page.getByText(/距开始 00:0[01]:\d\d/)).toBeVisible()
  const nuts = row(page, '每日坚果')
  await expect(nuts).toContainText('去看看')
  // Both clocks move by 101 seconds, from 100 before the begin to about one after. If just one
  // moved, the page would ask too early, or not at all.
  pass(101)
  await page.clock.fastForward(101_000)
  await expect(page.getByText(/距结束 00:5\d:\d\d/)).toBeVisible()
  await expect(page.getByRole('tab', { selected: true })).toContainText('抢购中')

  await nuts.getByRole('link', { name: '马上抢' }).click()
  await tap(page, '立即抢购')
  // The amount starts at one, so the third tap would make four and meets the limit.
  for (let piece = 0; piece < 3; piece++) await page.getByRole('button', { name: '增加' }).click()
  await expect(page.getByText('一单限购3')).toBeVisible()
  await tap(page, '立即抢购')

  // 186.90 less 9 for points, and less 10 with a coupon.
  await expect(page.getByText('￥177.90')).toBeVisible()
  await tap(page, /^优惠券/)
  await page.getByRole('dialog').getByText('新人见面礼').click()
  await expect(page.getByText('￥167.90')).toBeVisible()
  await payBy(page, '余额支付')
  // Two quick taps must make one order, which the count below proves.
  await button(page, '提交').dblclick()
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, '167.90')).toContainText('每日坚果')
  expect(bought(mall)).toHaveLength(1)
  // The order holds cents, the member's money whole units: 16790 cents are the 167.90 paid. The
  // 900 points are worth the 9 that came off, and none are left.
  expect(bought(mall)[0]).toMatchObject({ is_pay: 1, pay_price: 16790, coupon_price: 1000, points: 900 })
  expect(member(mall, 40)).toMatchObject({ money: 632.1, integral: 0 })

  // Goods and slot count the three pieces, too.
  await page.goBack()
  await expect(page.getByText(/^已抢9/)).toBeVisible()
  await page.goBack()
  await expect(nuts).toContainText('已抢购9件')
})

test('what was chosen stays when somebody comes back from the order', async ({ open, page, mall }) => {
  openSale(mall, 3, 60)
  await open('/miaosha/goods?id=3', { as: 40 })
  await tap(page, '立即抢购')
  await tap(page, '12个装')
  await tap(page, '不需要')
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  await expect(picker).toContainText('￥67.20')
  await tap(page, '立即抢购')
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  // Back from the order list leads to the goods, not into the finished checkout again.
  await page.goBack()
  await expect(page.getByText(/^已抢6/)).toBeVisible()
  await expect(button(page, /^选择/)).toContainText('12个装')
  await tap(page, '立即抢购')
  await expect(picker).toContainText('￥67.20')
})

test('limit, stock and time hold, whatever the request says', async ({ open, page, mall }) => {
  const pass = openSale(mall, NUTS, 60)
  const { left } = saleOf(
    mall.state,
    mall.state.goods.find(({ id }) => id === NUTS)!,
  )
  await open(checkout(4), { as: 1 })
  await expect(dialog(page)).toContainText('一单限购3')

  // Two want the last ones: whoever submits first gets them.
  for (let sold = 0; sold < left - 2; sold++) {
    const order = { ...mall.state.orders[0]!, id: 90_000 + sold, kind: 'MIAOSHA' as const, is_cancel: 0 }
    const lines = [{ ...order.lines[0]!, goods_id: NUTS, num: 1 }]
    mall.state.orders.push({ ...order, lines, added_at: mall.state.now() })
  }
  await page.goto(`/#${checkout(2)}`)
  // A new address after the # doesn't load the document again, so the reload makes the page start
  // afresh.
  await page.reload()
  await payBy(page, '余额支付')
  // Somebody else takes one more piece after the preview was shown. One is left when two are
  // submitted, and the mall must refuse.
  mall.state.orders.at(-1)!.lines[0]!.num = 2
  await tap(page, '提交')
  await expect(page.getByText('只剩1件了').first()).toBeVisible()
  expect(bought(mall)).toHaveLength(0)

  // An hour back from one minute into the sale is 59 minutes before it. No earlier sale runs then,
  // because openSale picked an hour without one before it.
  pass(-3600)
  await page.goto(`/#${checkout(1)}`)
  await page.reload()
  await expect(dialog(page)).toContainText('秒杀还没有开始')
})

test('a lost answer makes no second order; the list pays it, and Back on a question pays nothing', async ({
  open,
  page,
  mall,
}) => {
  openSale(mall, NUTS, 60)
  await open('/miaosha/slots', { as: 40, on: { phone: 'app', pay: 'paid' } })
  await go(page, checkout())
  await payBy(page, '线上支付')
  await tap(page, '微信支付')
  await expect(button(page, /^支付方式/)).toContainText('线上支付')
  // The mall takes the order but its answer doesn't reach the page. The single order below shows
  // that the page didn't submit again.
  mall.force(miaosha.submit, 'unanswered')
  await tap(page, '提交')
  await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true')
  // 62.30 less 9 for points.
  const order = row(page, '53.30')
  expect(bought(mall)).toHaveLength(1)

  await tap(order, '付款')
  // Back closes the question about the payment and stays in the list. No payment data may have
  // been asked for by then.
  await page.goBack()
  await expect(dialog(page)).toBeHidden()
  expect(mall.sent(miaosha.app_pay_data)).toHaveLength(0)
  await tap(order, '付款')
  await tap(page, '线上支付')
  await tap(page, '支付宝支付')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  await expect(order).toContainText('待发货')
  expect(bought(mall)).toHaveLength(1)
  expect(bought(mall)[0]).toMatchObject({ is_pay: 1, payment: 4 })
})

test('orders are cancelled, collected, received and reviewed from their list', async ({
  open,
  page,
  mall,
}) => {
  await open('/miaosha/orders?status=0', { as: 40 })
  await tap(row(page, '阳光玫瑰'), '取消')
  await tap(page, '否')
  // Waits until the question is gone, so that the check for no request comes after the answer was
  // handled.
  await expect(button(page, '否')).toHaveCount(0)
  expect(mall.sent(miaosha.order_revoke)).toHaveLength(0)
  await tap(row(page, '阳光玫瑰'), '取消')
  await tap(page, '是')
  await expect(dialog(page)).toContainText('订单已取消')
  await tap(page, '确认')
  await expect(page.getByText('还没有秒杀订单')).toBeVisible()
  await tab(page, '已取消').click()
  await expect(row(page, '阳光玫瑰').getByRole('button')).toHaveCount(0)

  await tab(page, '待收货').click()
  const coffee = row(page, '咖啡豆')
  await tap(coffee, '核销码')
  await expect(page.getByRole('dialog', { name: '核销二维码' })).toBeVisible()
  // Closes the code without leaving the list, which the next tap needs.
  await page.goBack()
  await tap(coffee, '确认收货')
  await tap(page, '是')
  await expect(tab(page, '已完成')).toHaveAttribute('aria-selected', 'true')
  await coffee.getByRole('link', { name: '评价' }).click()
  await page.getByLabel('评价内容').fill('很香')
  await tap(page, '提交')
  await expect(page.getByText('评价成功')).toBeVisible()
  expect(mall.sent(miaosha.comment)).toHaveLength(1)

  await page.goto('/#/miaosha/orders?status=4')
  await row(page, '水蜜桃').getByRole('link').click()
  await expect(page).toHaveURL(/refund-detail\?id=4061&pageType=MIAOSHA/)
  await expect(page.getByText('有两个压坏了')).toBeVisible()
})

test('what is collected wants a shop and a phone, and has its code once it is ready', async ({
  open,
  page,
  mall,
}) => {
  const pass = openSale(mall, NUTS, 60)
  await open('/miaosha/slots', { as: 40 })
  await go(page, checkout())
  await tab(page, '到店自提').click()
  await tap(page, '提交')
  await expect(page.getByText('请选择核销门店')).toBeVisible()
  await tap(page, /请选择门店/)
  await page.getByRole('dialog').getByRole('button', { name: /开元/ }).first().click()
  await page.getByLabel('联系电话').fill('1380000')
  await tap(page, '提交')
  await expect(page.getByText('手机号格式不正确')).toBeVisible()
  // The country code, blanks and hyphens are accepted in a phone number; the seven digits before
  // were too few.
  await page.getByLabel('联系电话').fill('+86 138-0000-0040')
  await tap(page, '提交')
  await page.getByRole('dialog', { name: '请选择支付方式' }).getByRole('button', { name: '货到付款' }).click()
  await tap(page, '提交')

  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  const order = row(page, '53.30')
  await expect(button(order, '取消')).toBeVisible()
  // Before the goods are ready the order can still be cancelled, but has no code to show.
  await expect(button(order, /核销码/)).toHaveCount(0)
  // From here the order is expected to become ready as the mall's clock goes on. It then has its
  // code, and still no 付款, as it is paid on delivery.
  mall.state.merchantAtWork = true
  pass(30)
  await tab(page, '待收货').click()
  await expect(button(order, /核销码/)).toBeVisible()
  await expect(button(order, '付款')).toHaveCount(0)
})

test('a merchant may have only a next slot, or none', async ({ open, page, mall }) => {
  // The first request fails and the one after 重新加载 succeeds.
  mall.force(miaosha.slot_list, 'lost')
  await open('/miaosha/slots?mch_id=2')
  await tap(page, '重新加载')
  await expect(page.getByText('下一场于 10:00 开始')).toBeVisible()
  await expect(row(page, '托特包')).toContainText('仅剩40件')
  await expect(page.getByRole('tab')).toHaveCount(0)
  // The goods of the next sale are on show although none were requested for a slot.
  expect(mall.sent(miaosha.slot_goods)).toHaveLength(0)

  await page.goto('/#/miaosha/slots?mch_id=3')
  await page.getByRole('button', { name: '返回首页' }).click()
  await expect(page).toHaveURL(/#\/$/)
})

test('whoever waits for an announced sale has it opened when it begins', async ({ open, page, mall }) => {
  // Merchant 2 has one sale a day, at ten.
  const begin = Date.parse('2027-03-17T10:00:00+08:00') - 30_000 - Date.now()
  // What is called begin is a distance, not a moment: added to the real time it gives 30 seconds
  // before ten and runs on from there.
  mall.state.now = () => begin + Date.now()
  await page.clock.install()
  await open('/miaosha/slots?mch_id=2', { as: 40 })
  await expect(page.getByText('下一场于 10:00 开始')).toBeVisible()
  await pass(mall, page, 61_000)
  await expect(page.getByRole('tab', { selected: true })).toContainText('抢购中')
  await expect(row(page, '托特包').getByRole('link', { name: '马上抢' })).toBeVisible()
  await expect(page.getByText('秒杀预告')).toBeHidden()

  // Over while people look on: no goods are asked for until there is another sale.
  const asked = mall.sent(miaosha.slot_goods).length
  await pass(mall, page, 3_600_000)
  await expect(page.getByText('秒杀预告')).toBeVisible()
  // Lets the page finish drawing first, so that a request it might wrongly make would be counted.
  await drawn(page)
  expect(mall.sent(miaosha.slot_goods)).toHaveLength(asked)
})

test('after a time without sales the one that runs is opened, whatever had been before', async ({
  open,
  page,
  mall,
}) => {
  await page.clock.install()
  const now = Math.floor(Date.now() / 1000)
  const slot = (time: number, status: number, rest: number) => ({
    ...{ time, title: `${time}:00`, status, status_text: status === 1 ? '抢购中' : '即将开始' },
    ...{ begin_time: now - 60, end_time: now + rest, now_time: now, active: Number(status === 1) },
  })
  // The answers are used up in this order: a slot with 60 seconds left, no slot at all, then one
  // at 8 that runs and one at 10 to come. The 10 that was open before must not win over the
  // running 8.
  for (const list of [[slot(10, 1, 60)], [], [slot(8, 1, 3600), slot(10, 2, 7200)]])
    mall.force(miaosha.slot_list, { data: { list, next_list: { list: [], time: '08:00' } } })
  await open('/miaosha/slots', { as: 40 })
  const shown = page.getByRole('tab', { selected: true })
  await expect(shown).toContainText('10:00')
  await page.clock.fastForward(61_000)
  await expect(page.getByText('下一场于 08:00 开始')).toBeVisible()
  await page.clock.fastForward(61_000)
  await expect(shown).toContainText('8:00')
})

test('slots may be counted from 0, which is midnight’s', async ({ open, page, mall }) => {
  openSale(mall, NUTS, 60)
  // Numbers the slots by their place, so the first gets 0. A check for a mere truthy time would
  // take that slot for none.
  await rewrite(page, miaosha.slot_list, ({ list }) =>
    listOf(list).forEach((slot, at) => Object.assign(slot, { time: at })),
  )
  await open('/miaosha/slots', { as: 40 })
  await expect(page.getByRole('tab', { selected: true })).toContainText('抢购中')
  await expect(page.getByText('距结束')).toBeVisible()
  await expect(page.getByRole('article').first()).toBeVisible()

  await page.getByRole('tab').first().click()
  await expect(page.getByRole('tab').first()).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('本场秒杀已结束')).toBeVisible()
  // The running slot, third in the list, is asked for first, and 0 goes out as a real value after
  // the tap.
  await expect.poll(() => mall.sent(miaosha.slot_goods).map(({ time }) => time)).toEqual(['2', '0'])
})

test('reviews of a flash-sale goods come when they are asked for', async ({ open, page, mall }) => {
  openSale(mall, 1, 60)
  await open('/pages/miaosha/details/details?id=1')
  await expect(page.getByRole('timer')).toHaveText(/^00:5\d:\d\d$/)
  const asked = () => mall.sent(miaosha.comment_list).map(({ page: at }) => at)
  const toEnd = async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await drawn(page)
  }
  await toEnd()
  // Reaching the end of the description must not load reviews while their tab is closed.
  expect(asked()).toEqual([])
  await tab(page, '评价').click()
  await expect(page.getByText('全部(26)')).toBeVisible()
  // Whoever reads the description again needs no more of them.
  await tab(page, '商品详情').click()
  await toEnd()
  expect(asked()).toEqual(['1'])
  await tab(page, '评价').click()
  // Scrolls again and again until the end is shown. The short limit inside keeps a try from
  // waiting long before the next turn of the wheel.
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    await expect(page.getByText('- 没有更多了 -')).toBeVisible({ timeout: 500 })
  }).toPass()
  expect(asked()).toEqual(['1', '2', '3'])

  await page.getByRole('article').nth(3).getByLabel('放大第 2 张图片').click()
  await expect(page.getByRole('dialog', { name: '大图' }).locator('img[src*=mint]')).toBeInViewport()
})

test('a goods whose sale begins soon can’t be bought before, and can then without a touch', async ({
  open,
  page,
  mall,
}) => {
  const pass = openSale(mall, NUTS, -100)
  await page.clock.install()
  await open(`/miaosha/goods?id=${NUTS}`, { as: 40 })
  await expect(page.getByText('距开始')).toBeVisible()
  await expect(button(page, '即将开始')).toBeDisabled()
  pass(101)
  await page.clock.fastForward(101_000)
  await expect(page.getByText('距结束')).toBeVisible()
  await expect(button(page, '立即抢购')).toBeEnabled()
})

test('while the mall can’t be reached at the begin of a sale, it is asked less and less often', async ({
  open,
  page,
  mall,
}) => {
  // The clock mover isn't kept: the requests that matter are stopped before they reach the mall,
  // so its time plays no part.
  openSale(mall, NUTS, -100)
  await page.clock.install()
  await open(`/miaosha/goods?id=${NUTS}`, { as: 40 })
  await expect(page.getByText('距开始')).toBeVisible()
  let asked = 0
  let breakOff = () => {}
  // Each request hangs until breakOff is called, so the test decides when it fails. The resolver
  // is replaced with each new request.
  await page.route(`**${miaosha.details}*`, async (route) => {
    await new Promise<void>((broken) => {
      breakOff = broken
      asked++
    })
    await route.abort()
  })
  // Goes past the begin, which is 100 seconds away, and stops the page's clock there. From now on
  // time passes just through runFor.
  await page.clock.pauseAt(Date.now() + 110_000)
  await expect.poll(() => asked).toBe(1)
  // The waits double up to 60 seconds and stay there. For a wait of 8, nothing may be asked after
  // 7 seconds, and one more request must have come after 9.
  for (const [at, seconds] of [2, 4, 8, 16, 32, 60, 60].entries()) {
    // Listens before the request is broken off, or the failure could be missed.
    const failed = page.waitForEvent('requestfailed')
    breakOff()
    await failed
    await page.clock.runFor((seconds - 1) * 1000)
    expect(asked).toBe(1 + at)
    await page.clock.runFor(2000)
    await expect.poll(() => asked).toBe(2 + at)
  }
})

test('a goods that has no stock of its own is sold while its sale has some', async ({ open, page, mall }) => {
  openSale(mall, NUTS, 60)
  // The goods itself claims to have none, so the stock in the picker has to come from the sale.
  await rewrite(page, miaosha.details, (goods) => Object.assign(goods, { num: 0, attr: '' }))
  await open(`/miaosha/goods?id=${NUTS}`, { as: 40 })
  await tap(page, '立即抢购')
  await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toContainText(/库存[1-9]/)
  await tap(page, '立即抢购')
  await expect(page).toHaveURL(/miaosha\/submit/)
})

test('the picker opens at the price of the sale, and its stock counts once all is chosen', async ({
  open,
  page,
  mall,
}) => {
  openSale(mall, 3, 60)
  await rewrite(page, miaosha.details, (goods) => Object.assign(goods, { num: 0 }))
  await open('/miaosha/goods?id=3', { as: 40 })
  await tap(page, '立即抢购')
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  await expect(picker).toContainText('￥47.60')
  // With the choice incomplete, the goods' own stock of 0 must not end the purchase: the page asks
  // for a choice instead.
  await tap(page, '立即抢购')
  await expect(page.getByText(/^请选择/)).toBeVisible()
  await tap(page, '12个装')
  await tap(page, '不需要')
  await expect(picker).toContainText(/库存[1-9]/)
  await tap(page, '立即抢购')
  await expect(page).toHaveURL(/miaosha\/submit/)
})

test('a mall that doesn’t give the request back gets an order with its goods', async ({
  open,
  page,
  mall,
}) => {
  openSale(mall, NUTS, 60)
  // The preview lacks the goods, so the order must take them from the address. The check below
  // wants exactly one order, with both pieces.
  await rewrite(page, miaosha.submit_preview, (preview) => Object.assign(preview, { goods_info: undefined }))
  await open(checkout(2), { as: 40 })
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  expect(bought(mall)).toMatchObject([{ lines: [{ goods_id: NUTS, num: 2 }] }])
})
