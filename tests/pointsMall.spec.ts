/*
 * Plays the points mall in a browser, from looking around to exchange, payment, pick-up and
 * review, against a demo mall that the tests can reach into. A test usually opens a path as a
 * member, acts on the page, and then compares what is shown with the requests the mall received or
 * with its state. Answers are rewritten, held back or made to fail through the helpers, and this
 * has to be set up before the step that asks for them. The expected balances follow from the
 * members' starting points, so changed demo data changes these numbers too.
 */
import type { Page } from '@playwright/test'
import { sendOrder } from '../demo/mall/state/orderLife'
import {
  ApiTable,
  button,
  dialog,
  drawn,
  expect,
  go,
  hold,
  rewrite,
  row,
  signIn,
  tab,
  tap,
  test,
} from './app'

/** Collects points, and has orders in every state. */
const as = 50
const { integral } = ApiTable

/**
 * Gives the path the checkout reads its goods from: checkout(39, 1) ends in
 * goods_info={"goods_id":39,"attr":[{"attr_id":1}]}. Further values are appended to attr in the
 * order given.
 */
const checkout = (goods_id: number, ...values: number[]) =>
  `/points/submit?goods_info=${JSON.stringify({ goods_id, attr: values.map((attr_id) => ({ attr_id })) })}`
/** Costs 800 points, and no money. */
const cactus = checkout(39, 1)
/** Costs 200 points and 5 yuan. */
const spoon = checkout(41, 1)

const payElsewhere = (page: Page) => page.getByText('现金部分需要在微信里打开商城支付')

/**
 * Reads the element around the label, so the amount may stand beside it. The text only has to
 * contain the amount, and it may be a word, as for a visitor. The returned promise must be
 * awaited, or nothing is checked.
 */
const points = (page: Page, amount: number | string) =>
  expect(page.getByText('我的积分').locator('..')).toContainText(String(amount))

test('nobody gives more points than they saw', async ({ open, page, mall }) => {
  await open(cactus, { as })
  await expect(page.getByText('总计：800积分')).toBeVisible()
  // Comes after 800 is on the page, so only the price asked for again on submitting is 900. Set
  // earlier, the page would start with 900 and there would be no difference to ask about.
  await rewrite(page, integral.submit_preview, ({ goods }) => (goods.attr_integral = 900))
  await tap(page, '提交')
  await expect(dialog(page)).toContainText('现在需要支付900积分')
  await tap(page, '取消')
  await expect(page.getByText('总计：900积分')).toBeVisible()
  // Cancelling takes over the new price but sends no order.
  expect(mall.sent(integral.submit)).toHaveLength(0)
})

test('a look at the price that gets lost keeps nobody from the exchange, and nobody hears of it', async ({
  open,
  page,
  mall,
}) => {
  await open(cactus, { as })
  await expect(page.getByText('总计：800积分')).toBeVisible()
  // The first preview has been shown by now, so the failure meets the one that the tap on submit
  // asks for.
  mall.force(integral.submit_preview, 'lost')
  await tap(page, '提交')
  await expect(row(page, '仙人掌')).toBeVisible()
  await expect(page.getByText('网络不给力')).toHaveCount(0)
})

test('from the mall to an order: points go down everywhere without a reload', async ({
  open,
  page,
  mall,
}) => {
  await open('/points/mall', { as })
  await points(page, 5200)
  await tab(page, '穿搭出行').click()
  await expect(page.getByRole('link', { name: /仙人掌/ })).toHaveCount(0)
  await page.getByRole('link', { name: /重磅纯棉T恤/ }).click()
  // This is the price of the goods itself. Once a value is chosen, the price of that combination
  // replaces it, here 680 points and 12.9.
  await expect(page.getByText('￥600积分 ￥9.9')).toBeVisible()

  // The first tap opens the picker, the next one wants a value of each group.
  await tap(page, '立即兑换')
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  await tap(picker, '墨黑')
  await tap(page, '立即兑换')
  await expect(page.getByText('请选择尺码')).toBeVisible()
  await expect(button(picker, 'XL')).toBeDisabled()
  await tap(picker, 'M')
  await expect(picker).toContainText('￥680积分 ￥12.9')
  // A second tap on the chosen size must not deselect it, or the price would fall back.
  await tap(picker, 'M')
  await expect(picker).toContainText('￥680积分 ￥12.9')
  await tap(picker, 'L')
  // A double tap may open the checkout only once. With two history entries, the step back below
  // would land on the checkout again instead of the goods.
  await button(page, '立即兑换').dblclick()

  await expect(page).toHaveURL(/points\/submit/)
  await page.goBack()
  await expect(button(page, '立即兑换')).toBeVisible()
  await expect(picker).toBeHidden()
  await page.goForward()

  await tab(page, '到店自提').click()
  await page.getByLabel('联系人').fill('苏晓棠')
  await page.getByPlaceholder('请输入联系电话').fill('19900000050')
  await expect(page.getByText('680积分+￥12.90')).toBeVisible()
  await expect(payElsewhere(page)).toBeVisible()
  await tap(page, '提交')
  await tap(page, '我知道了')
  // The money is still due outside WeChat, so the order is listed among those with status 0.
  await expect(page).toHaveURL(/points\/orders\?status=0/)
  await expect(row(page, /尺码:L/)).toContainText('680积分+￥12.9')
  await page.goBack()
  await page.goBack()
  // 5200 - 680 = 4520: the points are taken on submitting, although the 12.90 is not paid yet.
  await points(page, 4520)
  // An array given to toMatchObject must have the same length, so this also proves that there was
  // just one submission.
  expect(mall.sent(integral.submit)).toMatchObject([
    { offline: '2', address_name: '苏晓棠', address_mobile: '19900000050', order_origin: '2' },
  ])
  // An exchange without money sends type '1'; with money due the field has to be absent.
  expect(mall.sent(integral.submit)[0]).not.toHaveProperty('type')
})

test('on a slow line the points are known, and the last piece is gone once exchanged', async ({
  open,
  page,
  mall,
}) => {
  const [piece] = mall.state.goods.find(({ id }) => id === 41)!.combinations
  // Has to be set before the page loads, so that the exchange below takes the last piece.
  piece!.num = 1
  await open('/points/orders', { as, on: { phone: 'wechat', pay: 'paid' } })
  await expect(row(page, 'T恤')).toBeVisible()
  // While the mall's own answer is held back, the balance must already be there from what the page
  // knew before.
  const release = hold(mall, integral.index)
  await go(page, '/points/mall')
  await points(page, 5200)
  release()

  // Its money alone is not what it costs.
  const told = hold(mall, integral.goods_detail)
  const tile = page.getByRole('link', { name: /胡桃木勺/ })
  await tile.click()
  await expect(page.getByText('手工胡桃木勺')).toBeVisible()
  // The name is known from the tile, but no price may show until the details are there.
  await expect(page.getByText('￥')).toHaveCount(0)
  told()
  await tap(page, '立即兑换')
  await tap(page, '立即兑换')
  await tap(page, '提交')
  await expect(page).toHaveURL(/points\/orders\?status=1/)
  // Two steps back reach the mall, so the checkout does not lie between the order list and the
  // goods. The tile and the balance, 5200 - 200 = 5000, have to be up to date there.
  await page.goBack()
  await page.goBack()
  await expect(tile).toContainText('已兑完')
  await points(page, 5000)
})

test('the mall decides whether a points goods without stock can be exchanged', async ({ open, page }) => {
  // Zero stock and no combinations do not block the button; the exchange can still go as far as
  // the checkout.
  await rewrite(page, integral.goods_detail, ({ goods }) => Object.assign(goods, { num: 0, attr: [] }))
  await open('/points/goods?id=41', { as })
  // The second half of a double tap must not count as the confirmation in the picker that the
  // first half opened. Only a separate tap leads on.
  await button(page, '立即兑换').dblclick()
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  await expect(picker).toBeVisible()
  await expect(page).toHaveURL(/points\/goods/)
  await tap(page, '立即兑换')
  await expect(page).toHaveURL(/points\/submit/)
})

test('a parcel that has arrived costs what the list says', async ({ open, page }) => {
  await open('/points/orders?status=3', { as })
  // List and detail page write the same price differently, down to the form of the yen sign, so
  // the two expected texts cannot be shared.
  await expect(row(page, '藤编收纳篮')).toContainText('300积分 +￥:8')
  await row(page, '藤编收纳篮').getByRole('link').first().click()
  await expect(page.getByRole('region', { name: '价格明细' })).toContainText('300积分+¥8')
  await expect(page.getByText('已完成')).toBeVisible()
})

test('an order without money is complete at once, and made once however often one taps', async ({
  open,
  page,
  mall,
}) => {
  await open(cactus, { as: 1 })
  await expect(page.getByText('800积分+￥0.00')).toBeVisible()
  await expect(payElsewhere(page)).toHaveCount(0)
  await button(page, '提交').dblclick()
  await expect(page).toHaveURL(/points\/orders\?status=1/)
  await expect(row(page, '仙人掌')).toContainText('800积分')
  // One entry for two taps. Everything arrives as text, and offline '1' stands for delivery to an
  // address, where pick-up sends '2'.
  expect(mall.sent(integral.submit)).toMatchObject([{ type: '1', offline: '1', address_id: '1' }])
  // The member starts with 1200 points: 1200 - 800 = 400.
  expect(mall.state.members.find(({ id }) => id === 1)!.integral).toBe(400)
})

// With 'lost' the mall does not get the request; with 'unanswered' it acts on it and only the
// answer is missing. From the page both look alike, so both must end with one order.
for (const how of ['lost', 'unanswered'] as const) {
  test(`a submission whose answer is ${how} never takes the points twice`, async ({ open, page, mall }) => {
    mall.force(integral.submit, how)
    await open(cactus, { as: 1 })
    await tap(page, '提交')
    await expect(page).toHaveURL(/points\/orders\?status=1/)
    await go(page, cactus)
    await tap(page, '提交')
    await expect(page).toHaveURL(/points\/orders\?status=1/)
    // After two rounds through the checkout there is one order, and 1200 - 800 = 400 points are
    // left.
    await expect(row(page, '仙人掌')).toHaveCount(1)
    expect(mall.state.members.find(({ id }) => id === 1)!.integral).toBe(400)
  })
}

test('the money part is paid in WeChat, at once or later from the list', async ({ open, page, mall }) => {
  await open(spoon, { as: 1, on: { phone: 'wechat', pay: 'paid' } })
  await expect(page.getByText('200积分+￥5.00')).toBeVisible()
  await expect(payElsewhere(page)).toHaveCount(0)
  // Only the next submission is refused. The same checkout must then accept another tap without a
  // reload.
  mall.force(integral.submit, { code: 1, msg: '库存不足' })
  await tap(page, '提交')
  await expect(dialog(page)).toContainText('提示')
  await expect(dialog(page)).toContainText('库存不足')
  await tap(page, '我知道了')
  await tap(page, '提交')
  await expect(page).toHaveURL(/points\/orders\?status=1/)
  await expect(row(page, '胡桃木勺')).toContainText('待发货')
  const order = mall.state.orders.at(-1)!
  // The mall keeps money in cents, so the 5.00 on the page is 500 here.
  expect(order).toMatchObject({ kind: 'IN', points: 200, pay_price: 500, is_pay: 1 })
})

test.describe('where WeChat does not answer', () => {
  // WeChat's browser is recognised by this word in the user agent. No phone is given to open, so
  // nothing answers the call for payment.
  test.use({ userAgent: 'MicroMessenger' })
  test('the payment ends when the checkout is left', async ({ open, page }) => {
    await open('/points/mall', { as: 1 })
    await go(page, spoon)
    // The wait starts before the tap, since an answer that came earlier would be missed.
    const answered = page.waitForResponse((answer) => answer.url().includes(integral.submit))
    await tap(page, '提交')
    // Leaving before the answer has fully arrived would test something else: here the order exists
    // already and its payment is under way.
    await (await answered).finished()
    await drawn(page)
    await page.goBack()
    await expect(page.getByText('刚才的订单还没有')).toBeVisible()
  })
})

test('an open order is paid once from the list; what is cancelled gives its points back', async ({
  open,
  page,
  mall,
}) => {
  await open('/points/orders', { as, on: { phone: 'wechat', pay: 'cancelled' } })
  await tap(page, '付款')
  await tap(page, '我知道了')
  await expect(row(page, 'T恤')).toContainText('待付款')
  await tap(page, '取消')
  await expect(dialog(page)).toContainText('是否取消该订单？')
  await tap(page, '是')
  await tap(page, '确认')
  await expect(page.getByText('-- 暂无相关订单 --')).toBeVisible()
  // toEqual allows no further request and no further field, so the payment that was broken off did
  // not cancel anything by itself.
  expect(mall.sent(integral.order.revoke)).toEqual([{ order_id: '5001' }])
  await go(page, '/points/mall')
  // The 680 points of the order come back: 5200 + 680 = 5880.
  await points(page, 5880)
})

test('pick-up code, receipt and review', async ({ open, page, mall }) => {
  const order = mall.state.orders.find(({ id }) => id === 5002)!
  await open('/points/orders?status=1', { as })
  await expect(row(page, '双肩包')).toBeVisible()
  // Changes the order inside the mall after the list was loaded, as if the shop had sent it
  // meanwhile. The next tab has to fetch it afresh.
  sendOrder(mall.state, order)
  await tab(page, '待收货').click()
  await expect(row(page, '双肩包').getByRole('link', { name: '物流' })).toBeVisible()
  await tap(row(page, '仙人掌'), '核销码')
  await page.getByRole('dialog', { name: '核销二维码' }).click()
  await expect(page.getByRole('dialog', { name: '核销二维码' })).toHaveCount(0)

  // The first confirmation fails and must leave the order in the list with a button that works
  // again.
  mall.force(integral.order.confirm, { code: 1, msg: '系统繁忙' })
  await tap(row(page, '双肩包'), '确认收货')
  await tap(page, '是')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await tap(row(page, '双肩包'), '确认收货')
  await tap(page, '是')
  await expect(page).toHaveURL(/status=3/)
  await row(page, '双肩包').getByRole('link', { name: '评价' }).click()
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('发表评价')
})

test('income and expense load on while scrolling', async ({ open, page, mall }) => {
  await open('/points/records', { as })
  await expect(page.getByText('+5积分').first()).toBeVisible()
  await tab(page, '支出').click()
  // Expenses have no sign, so the anchored pattern leaves out income such as '+5积分'.
  await expect(page.getByText(/^\d+积分$/).first()).toBeVisible()
  // One turn of the wheel may come before the list can grow. Each try therefore scrolls again and
  // waits only 500 ms, until 20 rows are there.
  await expect(async () => {
    await page.mouse.wheel(0, 5000)
    await expect(page.getByText(/^\d+积分$/)).toHaveCount(20, { timeout: 500 })
  }).toPass()
  // Other requests and another order are allowed; what counts is that the expenses were asked for
  // a second page.
  expect(mall.sent(integral.records).map(({ status, page }) => [status, page])).toEqual(
    expect.arrayContaining([
      ['1', '1'],
      ['2', '1'],
      ['2', '2'],
    ]),
  )
})

test('a visitor looks around, and has their own points after signing in', async ({ open, page }) => {
  await open('/points/mall')
  await points(page, '登录查看')
  await expect(page.getByRole('link', { name: /仙人掌/ })).toBeVisible()
  await page.getByRole('link', { name: '我的兑换' }).click()
  await signIn(page, '13800000050')
  await expect(row(page, '仙人掌')).toContainText('800积分')
  await page.goBack()
  await points(page, 5200)
})

test('without a goods there is nothing to exchange', async ({ open, page }) => {
  await open('/points/mall')
  for (const path of ['/points/goods', '/points/submit?goods_info=x', '/points/coupon-exchange']) {
    // Each round starts from the mall, so this also proves that closing the previous dialog led
    // back there.
    await expect(page.getByText('我的积分')).toBeVisible()
    await go(page, path)
    await expect(dialog(page)).toContainText('数据不存在')
    await tap(page, /我知道了|返回/)
  }
})
