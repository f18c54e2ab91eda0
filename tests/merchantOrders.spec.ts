/*
 * Follows a merchant's orders through the office in a browser: sending, changing prices,
 * cancelling, refunding and searching. Pages act for the merchant, a colleague or the buyer, and
 * share one demo mall, whose state the tests read and also change directly to play somebody who
 * was quicker. Much of it is about timing: answers are held back, lost or forced, pages are left
 * in between, and the recorded requests show whether something was sent twice or not at all. Held
 * answers have to be set up before the tap that asks for them, and released afterwards.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { catchUp } from '../demo/mall/state/later'
import { payOrders } from '../demo/mall/state/orders'
import { ApiTable, button, dialog, expect, go, hold, rewrite, row, tab, tap, test, toFront } from './app'

/** 程远山, who keeps 远山货铺 and does all of it by hand. */
const as = 80
const { order } = ApiTable.mch
/**
 * Gives the mall's own order, not a copy, so setting a field on it changes what the pages are told
 * next.
 */
const find = ({ state }: Mall, id: number) => state.orders.find((each) => each.id === id)!

test('a parcel is sent once, and its buyer follows it', async ({ open, page, mall }) => {
  await open('/merchant-office/orders?status=2', { as })
  const mine = row(page, '送长辈')
  await mine.getByRole('button', { name: '发货' }).dblclick()
  await expect(page.getByRole('radio', { name: '快递配送' })).toBeChecked()
  await tap(page, '确定')
  await expect(page).toHaveURL(/merchant-office\/send\?id=8003$/)

  await tap(page, /^快递公司/)
  await page.getByText('白鸽快运').click()
  await tap(page, '确认')
  await page.getByLabel('快递单号').fill('BG2046')
  await page.getByLabel('商家留言').fill('多放了一小包')
  // The mall carries this request out, but its answer doesn't arrive. The merchant can't know that
  // the parcel is already on its way and submits again.
  mall.force(order.send, 'unanswered')
  await tap(page, '提交')
  await expect(page.getByText('刚才的提交没有收到回复')).toBeVisible()
  await button(page, '提交').dblclick()
  await expect(dialog(page)).toContainText('发货成功')
  await tap(page, '我知道了')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, '竹编果篮').first()).toBeVisible()
  await expect(mine).toHaveCount(0)
  // Attempts that share one key can be recognised as the same submission. A new key for the second
  // try would make it look like another parcel.
  expect(
    new Set(mall.requests.filter(({ entry }) => entry === order.send).map((sent) => sent.submit_key)).size,
  ).toBe(1)
  expect(mall.sent(order.send)[0]).toMatchObject({ send_type: 'express', is_express: '1', order_id: '8003' })
  expect(find(mall, 8003)).toMatchObject({
    is_send: 1,
    words: '多放了一小包',
    parcel: { express: '白鸽快运', express_no: 'BG2046' },
  })

  // What was mistyped can be mended.
  await go(page, '/merchant-office/order?id=8003')
  await expect(page.getByText('商家已发货')).toBeVisible()
  await tap(page, '修改物流')
  await tap(page, '确定')
  // The form for mending starts from the parcel that was sent, so a single wrong digit doesn't
  // mean typing it all again.
  await expect(page.getByLabel('快递单号')).toHaveValue('BG2046')
})

test('of two who send the same order, the second sees the parcel of the first', async ({
  open,
  page,
  mall,
  friend,
}) => {
  await open('/merchant-office/send?id=8003', { as })
  // Both forms are open before either is submitted, so the second one still believes that the
  // order is unsent.
  const other = await friend(as, '/merchant-office/send?id=8003')
  for (const [phone, number, told] of [
    [page, 'SD1', '发货成功'],
    [other, 'SD2', '该订单刚刚已发货'],
  ] as const) {
    await tap(phone, /^快递公司/)
    await tap(phone, '确认')
    await phone.getByLabel('快递单号').fill(number)
    await tap(phone, '提交')
    await expect(dialog(phone)).toContainText(told)
    await tap(phone, '我知道了')
  }
  // The number typed here was SD2. It has given way to that of the parcel which really left.
  await expect(other.getByLabel('快递单号')).toHaveValue('SD1')
  expect(find(mall, 8003).parcel).toMatchObject({ express_no: 'SD1' })
})

test.describe('a colleague was quicker', () => {
  const theirs = { express: '白鸽快运', express_no: 'BG1' }
  const told = '该订单刚刚已发货'
  const none = (page: Page) => page.getByRole('radio', { name: '无需物流' }).check()
  // The third case changes nothing on the sheet and keeps the express delivery that it starts
  // with, which leads on to a form instead of a question.
  const cases = [
    ['ordinary', '/orders?status=2', order.send, 8003, none],
    ['flash sale', '/ms-order?id=8051', order.mssend, 8051, none],
    ['by express', '/orders?status=2', order.send, 8003, () => {}],
  ] as const
  for (const [title, path, entry, id, choose] of cases)
    test(`${title}: what lies on the screen for a while doesn't touch their parcel`, async ({
      open,
      page,
      mall,
    }) => {
      await open(`/merchant-office${path}`, { as })
      // A list has a button for each order that can be sent, so the right row is needed; the
      // details have just one.
      const place = path.startsWith('/orders') ? row(page, '送长辈') : page
      await place.getByRole('button', { name: '发货' }).click()
      // The colleague's parcel arrives while the sheet is already open. What the sheet knew when
      // it opened is out of date from here on.
      Object.assign(find(mall, id), { is_send: 1, parcel: theirs })
      await choose(page)
      await tap(page, '确定')
      if (choose === none) await tap(page, '是')
      await expect(page.getByText(told)).toBeVisible()
      await tap(page, '我知道了')
      // In the list three other orders can still be sent. The details show this one order, which
      // no longer can.
      await expect(button(page, '发货')).toHaveCount(path.startsWith('/orders') ? 3 : 0)
      // The page has to notice before it sends: no request goes out that could replace the parcel
      // BG1.
      expect(mall.sent(entry)).toEqual([])
      expect(find(mall, id).parcel).toEqual(theirs)
    })

  test('an open form sends no parcel for what was marked as sent, unless that is meant', async ({
    open,
    page,
    mall,
  }) => {
    await open('/merchant-office/send?id=8003', { as })
    await tap(page, /^快递公司/)
    await tap(page, '确认')
    await page.getByLabel('快递单号').fill('SD1')
    // Marked as sent, but without a parcel. The first submission stops at the message and sends
    // nothing; submitting again after having read it counts as meant.
    find(mall, 8003).is_send = 1
    await tap(page, '提交')
    await expect(page.getByText(told)).toBeVisible()
    await tap(page, '我知道了')
    expect(mall.sent(order.send)).toEqual([])
    await expect(page.getByLabel('快递单号')).toHaveValue('SD1')
    await tap(page, '提交')
    await expect(dialog(page)).toContainText('发货成功')
    expect(find(mall, 8003).parcel).toMatchObject({ express_no: 'SD1' })
  })

  test('but not where it was oneself, and the answer was late', async ({ open, page, mall }) => {
    await open('/merchant-office/ms-order?id=8051', { as })
    // In the first round the request is lost. In the second the order turns out to be sent, as if
    // the first attempt had got through after all. Since the merchant tried it from here, this is
    // told as a success and not as a colleague's doing.
    for (const answer of ['网络不给力', '发货成功']) {
      await tap(page, '发货')
      await none(page)
      await tap(page, '确定')
      if (answer === '网络不给力') mall.force(order.mssend, 'lost')
      else find(mall, 8051).is_send = 1
      await tap(page, '是')
      await expect(page.getByText(answer)).toBeVisible()
    }
  })
})

test('an order is sent although nobody tells how it stands', async ({ open, page, mall }) => {
  async function sendParcel(number: string) {
    await tap(page, /^快递公司/)
    await tap(page, '确认')
    await page.getByLabel('快递单号').fill(number)
    await tap(page, '提交')
    await expect(dialog(page)).toContainText('发货成功')
    await tap(page, '我知道了')
  }
  // Refuses three looks at the order in a row. Looking first is a precaution, and its failure must
  // not keep the merchant from sending.
  mall.force(order.detail, { code: 1, msg: '订单不存在' }, 3)
  await open('/merchant-office/orders?status=2', { as })
  await row(page, '送长辈').getByRole('button', { name: '发货' }).click()
  await tap(page, '确定')
  await sendParcel('SD1')
  expect(find(mall, 8003).parcel).toMatchObject({ express_no: 'SD1' })

  mall.force(order.detail, 'lost')
  await row(page, '香菇').getByRole('button', { name: '发货' }).click()
  await page.getByRole('radio', { name: '无需物流' }).check()
  await tap(page, '确定')
  await tap(page, '是')
  await expect(page.getByText('发货成功')).toBeVisible()
  await tap(page, '确认')

  // What was bought from a bargain has an id that may be another order's there.
  const looks = mall.sent(order.detail).length
  await go(page, '/merchant-office/send?id=8005&type=bargain')
  // This order comes with a wish to cancel, for which the mall would refuse to send it.
  find(mall, 8005).apply_delete = 0
  await sendParcel('SD2')
  expect(mall.sent(order.bargainsend)).toHaveLength(1)
  // No look was taken for the bargain: the count is the one from before the form was opened.
  expect(mall.sent(order.detail)).toHaveLength(looks)
})

test('who leaves before the order was sent hears that it was not', async ({ open, page, mall }) => {
  await open('/merchant-office/orders?status=2', { as })
  await row(page, '送长辈').getByRole('link').click()
  await expect(page.getByText('状态：')).toBeVisible()
  await tap(page, '发货')
  await tap(page, '确定')
  await tap(page, /^快递公司/)
  await tap(page, '确认')
  await page.getByLabel('快递单号').fill('SD1')
  // Holds the look that comes before sending, until the returned function is called. Leaving at
  // this point means that nothing has been sent yet, and the merchant is told so.
  const answer = hold(mall, order.detail)
  await tap(page, '提交')
  await expect(page.getByText('正在核对')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('订单还没有发货')).toBeVisible()
  await page.goForward()
  // The late answer finds the form open again. It must neither send what was given up nor clear
  // the number typed.
  answer()
  await expect(page.getByText('正在核对')).toHaveCount(0)
  await expect(page.getByLabel('快递单号')).toHaveValue('SD1')
  expect(mall.sent(order.send)).toEqual([])

  find(mall, 8003).apply_delete = 1
  const refusal = hold(mall, order.send)
  await tap(page, '提交')
  // Waits until the request is out. Going back any earlier would repeat the case above, where
  // nothing had been sent.
  await expect.poll(() => mall.sent(order.send)).toHaveLength(1)
  await page.goBack()
  await expect(page.getByText('状态：')).toBeVisible()
  refusal()
  // The refusal comes after its form was left, so it has to show on the details instead of getting
  // lost.
  await expect(dialog(page)).toContainText('买家申请了退款')
})

test('two phones are told the same, from the payment to the received goods', async ({
  open,
  page,
  mall,
  friend,
}) => {
  const { member_id } = find(mall, 8002)
  await open('/merchant-office/orders?status=1', { as })
  // Both goods together pick out order 8002; the honey alone could also match another row.
  const mine = row(page, '土蜂蜜').filter({ hasText: '带壳核桃' })
  await expect(mine).toBeVisible()

  const buyer = await friend(member_id, '/order/list?status=0')
  await row(buyer, '土蜂蜜').getByRole('button', { name: '付款' }).click()
  await buyer.getByRole('button', { name: '余额支付' }).click()
  await tap(buyer, '确定')
  await expect(row(buyer, '土蜂蜜')).toContainText('待发货')

  await tab(page, '待发货').click()
  await mine.getByRole('link').click()
  await expect(page.getByText('状态：待发货')).toBeVisible()
  await tap(page, '发货')
  await tap(page, '确定')
  await tap(page, /^快递公司/)
  await tap(page, '确认')
  await page.getByLabel('快递单号').fill('SD77')
  const answer = hold(mall, order.send)
  await tap(page, '提交')
  await expect.poll(() => mall.sent(order.send).length).toBe(1)
  // He leaves before the mall has answered.
  await page.goBack()
  answer()
  // The details were opened while the order was unsent. They have to take in the late answer, with
  // the parcel's number, without being opened anew.
  await expect(page.getByText('状态：待收货')).toBeVisible()
  await expect(page.getByText('SD77')).toBeVisible()

  await tab(buyer, '待收货').click()
  await row(buyer, '土蜂蜜').getByRole('link', { name: '物流' }).click()
  await expect(buyer.getByText('运单号：SD77')).toBeVisible()
  await buyer.goBack()
  await row(buyer, '土蜂蜜').getByRole('button', { name: '确认收货' }).click()
  await tap(buyer, '是')
  await expect(tab(buyer, '已完成')).toHaveAttribute('aria-selected', 'true')

  // The buyer's receipt happened on the other phone. Coming to the front is what makes this page
  // catch up.
  await toFront(page)
  await expect(page.getByText('状态：已完成')).toBeVisible()
  await expect(button(page, '修改物流')).toHaveCount(0)
  // The last entry for an order in the shops' purse belongs to this shop: receiving the goods is
  // what credits it.
  const earned = mall.state.ledger.filter(({ purse, kind }) => purse === 'mch' && kind === 'order').at(-1)
  expect(earned).toMatchObject({ owner: find(mall, 8002).mch_id })
})

test('without logistics only 是 sends; delivery services come for what stays in the city', async ({
  open,
  page,
  mall,
}) => {
  await open('/merchant-office/orders?status=2', { as })
  const mine = row(page, '送长辈')
  const none = page.getByRole('radio', { name: '无需物流' })
  async function choose() {
    await mine.getByRole('button', { name: '发货' }).click()
    await none.check()
    // The second click lands while the question is coming up. It must not count as an answer to
    // it.
    await button(page, '确定').dblclick()
    await expect(page.getByText('订单将直接标记成已发货')).toBeVisible()
  }
  await choose()
  // 否 closes the question alone. The sheet below stays with its choice, so the merchant can go on
  // from there.
  await tap(page, '否')
  await expect(button(page, '否')).toHaveCount(0)
  await expect(none).toBeChecked()
  await tap(page, '确定')
  await expect(button(page, '是')).toBeVisible()
  // Going back does the same as 否: it takes away the question and sends nothing.
  await page.goBack()
  await expect(button(page, '是')).toHaveCount(0)
  await tap(page, '取消')
  expect(mall.sent(order.send)).toEqual([])

  mall.force(order.send, { code: 1, msg: '系统繁忙' })
  for (const told of ['系统繁忙', '发货成功']) {
    await choose()
    await tap(page, '是')
    await expect(page.getByText(told)).toBeVisible()
    await tap(page, '确认')
  }
  await expect(mine).toHaveCount(0)
  // One refused and one accepted request, both without any field for a company or a number.
  expect(mall.sent(order.send)).toEqual(Array(2).fill({ is_express: '0', order_id: '8003' }))

  const near = row(page, '同城配送')
  // With no service on offer there is nothing to confirm. This answer is forced once, so opening
  // the sheet again brings the mall's own services.
  mall.force(order.send_type, { data: { is_mch: 0, is_uu: 0, is_dada: 0 } })
  await near.getByRole('button', { name: '发货' }).click()
  await expect(button(page, '确定')).toBeDisabled()
  await tap(page, '取消')
  await near.getByRole('button', { name: '发货' }).click()
  await expect(page.getByRole('radio', { name: 'UU配送' })).toBeChecked()
  await tap(page, '确定')
  await expect(page.getByText('确认使用UU配送发货？')).toBeVisible()
  await tap(page, '是')
  await tap(page, '确认')
  await expect(near).toHaveCount(0)
  expect(find(mall, 8004)).toMatchObject({ is_send: 1, courier: { service: 2 } })
})

test('an open order gets cheaper once, and its buyer pays that', async ({ open, page, mall, friend }) => {
  const wanted = find(mall, 8002)
  await open('/merchant-office/order?id=8002', { as })
  const amount = page.getByRole('region', { name: '订单' })
  await expect(amount).toContainText('￥180.00')
  const field = page.getByPlaceholder('请输入优惠金额（元）')
  // The sheet may still close below it, and says the same.
  const message = page.getByRole('dialog', { name: '提示' })
  // Expecting an empty field shows that an earlier amount, even a failed one, isn't left in it.
  async function takeOff(typed: string) {
    await tap(page, '改价')
    await expect(field).toHaveValue('')
    await field.fill(typed)
    await tap(page, '确定')
  }
  // At least 0.01 has to remain to be paid, so of 180.00 at most 179.99 can come off.
  for (const [typed, told] of [
    ['', '请输入金额'],
    ['0.004', '请输入金额'],
    ['180', '最多可优惠179.99元'],
  ] as const) {
    await takeOff(typed)
    await expect(message).toContainText(told)
    await tap(page, '确认')
  }
  // The state counts in hundredths of a yuan: 18,000 is the ￥180.00 on the screen.
  expect(wanted.pay_price).toBe(18_000)
  // The three refusals come from the mall. The page sends what was typed with two decimals, or an
  // empty price, and shows the answer.
  expect(mall.sent(order.edit_price).map(({ price }) => price)).toEqual(['', '0.00', '180.00'])

  // Lost before the mall heard it, then after: the same five yuan come off once.
  mall.force(order.edit_price, 'lost')
  await takeOff('5')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await takeOff('5')
  await expect(message).toContainText('改价成功')
  await tap(page, '确认')
  await expect(amount).toContainText('￥175.00')
  // Whoever sees the new price and takes off as much again means it.
  await takeOff('5')
  await tap(page, '确认')
  await expect(amount).toContainText('￥170.00')
  // The ten yuan do come off, but neither the answer nor the look afterwards gets through. The
  // page keeps 170.00, the last price it was told, while the mall already has 160.00.
  mall.force(order.edit_price, 'unanswered')
  mall.force(order.detail, 'lost')
  await takeOff('10')
  await expect(page.getByText('网络不给力').last()).toBeVisible()
  await expect(amount).toContainText('￥170.00')
  expect(wanted.pay_price).toBe(16_000)

  const buyer = await friend(wanted.member_id, '/order/detail?id=8002')
  const price = buyer.getByRole('region', { name: '价格明细' })
  // 5, 5 and 10 yuan came off. A lost attempt that counted as well would make it more than 20.
  await expect(price).toContainText('商家优惠￥20.00')
  await expect(price).toContainText('应付款 ￥160.00')
})

test('a wish to cancel is refused or granted, a refund passed, an exchange denied', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const wanted = find(mall, 8005)
  wanted.payment = 3
  const buyer = state.members.find(({ id }) => id === wanted.member_id)!
  const before = Number(buyer.money)
  await open('/merchant-office/orders?status=2', { as })
  const asked = row(page, '用户申请退款')
  await expect(asked.getByRole('button')).toHaveText(['拒绝', '同意'])
  // A refusal without words still has to say something, so the page puts in its own 操作失败.
  mall.force(order.agree, { code: 1, msg: '' })
  await asked.getByRole('button', { name: '同意' }).click()
  await expect(dialog(page)).toContainText('操作失败')
  await tap(page, '我知道了')
  await asked.getByRole('button', { name: '同意' }).dblclick()
  await expect(dialog(page)).toContainText('操作成功')
  await tap(page, '我知道了')
  await expect(asked).toHaveCount(0)
  expect(mall.sent(order.agree)).toHaveLength(2)
  // The balance is in yuan and the price in hundredths, hence the division. Reading the balance
  // before the page opens makes the difference this refund alone.
  expect(Number(buyer.money)).toBeCloseTo(before + wanted.pay_price / 100)

  await tab(page, '更多').click()
  await tap(page, '售后')
  const refund = row(page, '野生香菇').first()
  await refund.getByRole('button', { name: '同意' }).click()
  await expect(dialog(page)).toContainText('确认同意退款？资金将原路返回！')
  // Leaving the question is not consent: the money stays where it is, and no request has been
  // made.
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  expect(mall.sent(order.refund)).toEqual([])
  await refund.getByRole('button', { name: '同意' }).click()
  await tap(page, '是')
  await tap(page, '确认')
  await expect(refund).toContainText('已同意退货退款')
  await expect(refund.getByRole('button')).toHaveCount(0)
  // Agreeing sets is_agree and leaves status at 0, so the two have to be read together.
  expect(state.refunds.find(({ id }) => id === 8510)).toMatchObject({ is_agree: 1, status: 0 })

  await row(page, '土蜂蜜').first().getByRole('link').click()
  await expect(page.getByText('瓶盖有点松')).toBeVisible()
  mall.force(order.refund, 'unanswered')
  await tap(page, '拒绝')
  await tap(page, '是')
  await expect(page.getByText('已拒绝')).toBeVisible()
  await expect(button(page, '同意')).toHaveCount(0)
  // One request for each decision. The unanswered one was not repeated, although the page found
  // out that it had worked.
  expect(mall.sent(order.refund)).toEqual([
    { id: '8510', action: 'pass' },
    { id: '8511', action: 'deny' },
  ])
})

test('each kind of order has its own lists, details and parcels', async ({ open, page, mall }) => {
  await open('/merchant-office/orders', { as })
  await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true')
  const kinds = [
    ['pt', '拼团订单管理', 'pintuan', '野生香菇', order.ptsend, 8041],
    ['ms', '秒杀订单管理', 'miaosha', '竹编果篮', order.mssend, 8051],
    ['yy', '预约订单管理', 'yuyue', '山货品鉴会', order.yysend, 8061],
  ] as const
  for (const [prefix, title, type, goods, send, id] of kinds) {
    await go(page, `/merchant-office/${prefix}-orders?status=2`)
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
    await row(page, goods).last().getByRole('link').click()
    await expect(page).toHaveURL(new RegExp(`${prefix}-order\\?id=`))
    await expect(page.getByRole('region', { name: '收货信息' })).toBeVisible()
    await go(page, `/merchant-office/${prefix}-order?id=${id}`)
    await tap(page, '发货')
    await tap(page, '确定')
    await expect(page).toHaveURL(new RegExp(`send\\?id=${id}&type=${type}`))
    // No company was chosen. The request goes out all the same, the message is shown, and closing
    // it leads to the list of this kind.
    await tap(page, '提交')
    await expect(dialog(page)).toContainText('请选择快递公司')
    await tap(page, '我知道了')
    await expect(page).toHaveURL(new RegExp(`${prefix}-orders\\?status=2`))
    expect(mall.sent(send)).toHaveLength(1)
    await go(page, `/merchant-office/${prefix}-orders?status=5`)
    await row(page, '待处理').first().getByRole('button', { name: '同意' }).click()
    await tap(page, '是')
    await tap(page, '确认')
    // One request has just been agreed to. Bookings had no other waiting, the two other kinds had
    // one more.
    await expect(row(page, '待处理')).toHaveCount(prefix === 'yy' ? 0 : 1)
  }
  await expect(row(page, '已同意，退款完成').first()).toBeVisible()
  await tab(page, '售后').click()
  await expect(button(page, '取消')).toHaveCount(0)
})

test('a row comes to what its kind calls so, where it has two amounts', async ({ open, page, mall }) => {
  // The amounts differ on purpose, so that the row gives away which of the two it shows: the total
  // for ordinary orders, the price to pay for flash sales.
  const amounts = { total_price: '88.00', pay_price: '66.00' }
  const open_order = { is_pay: 0, is_send: 0, is_cancel: 0, is_delete: 0, apply_delete: 0, attr: [] }
  const list = [{ ...open_order, ...amounts, id: 1, order_no: 'N1', addtime: '' }]
  mall.force(order.list, { data: { list } })
  mall.force(order.mslist, { data: { list } })
  await open('/merchant-office/orders', { as })
  await expect(row(page, 'N1')).toContainText('合计：￥88.00')
  await go(page, '/merchant-office/ms-orders')
  await expect(row(page, 'N1')).toContainText('合计：￥66.00')
})

test('a booking can be sent although the mall doesn’t say that it is paid, but not among the unpaid', async ({
  open,
  page,
}) => {
  await rewrite(page, order.yylist, ({ list }) =>
    (list as object[]).forEach((row) => Object.assign(row, { is_pay: undefined })),
  )
  await open('/merchant-office/yy-orders?status=2', { as })
  await expect(button(page, '发货').first()).toBeVisible()
  await tab(page, '待付款').click()
  // Waits for a row first. An empty list has no buttons either, and the next check would pass
  // without proving anything.
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(button(page, '发货')).toHaveCount(0)
})

test('a long link in a remark leaves the buttons beside it on the screen', async ({ open, page, mall }) => {
  // Sixty letters without a place to break, which could push the button out of a narrow row. The
  // ratio of 1 below asks for the whole button to be in view.
  mall.state.orders.find(({ id }) => id === 8003)!.content = `https://example.com/${'a'.repeat(60)}`
  await open('/merchant-office/orders?status=2', { as })
  await expect(button(row(page, 'example.com'), '发货')).toBeInViewport({ ratio: 1 })
})

test('a word counts from a search on, and only for those who keep the shop', async ({ open, page, mall }) => {
  await open('/merchant-office/orders?status=2', { as })
  const word = page.getByLabel('搜索')
  await word.press('Enter')
  await expect(page.getByText('请输入关键词')).toBeVisible()
  await word.fill('果篮')
  // Still the one request from opening the page: neither the empty search nor typing a word asks
  // the mall.
  expect(mall.sent(order.list)).toHaveLength(1)
  await word.press('Enter')
  await expect(row(page, '送长辈')).toHaveCount(0)
  await expect(row(page, '竹编果篮')).toHaveCount(2)
  // Keeps back the answer for 待付款 while 待收货 is already chosen. Once released, it must not put its
  // orders into the newer list. The word still counts there, which is why that list is empty until
  // it is cleared.
  const answer = hold(mall, order.list)
  await tab(page, '待付款').click()
  await tab(page, '待收货').click()
  await expect(page.getByText('暂无相关订单')).toBeVisible()
  answer()
  await tap(page, '清空')
  await expect(row(page, '带壳核桃')).toBeVisible()

  await go(page, '/merchant-office/order')
  await expect(dialog(page)).toContainText('数据不存在')
  await tap(page, '我知道了')
  // Leads back to the tab that was last in use, 待收货, and not to the first one.
  await expect(page).toHaveURL(/orders\?status=3/)
  await go(page, '/merchant-office/order?id=101')
  await expect(dialog(page)).toContainText('订单不存在')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/orders\?status=3/)
})

test('nothing of this shop is sent by itself, as it is for others', ({ mall }) => {
  const { state } = mall
  const now = Date.now()
  const byHand = find(mall, 8001)
  const byItself = find(mall, 102)
  state.merchantAtWork = true
  // Both orders are paid at the same moment, so the time that has passed can't explain why one is
  // sent and the other isn't.
  payOrders(state, [byHand, byItself], 0)
  // Moves the mall's clock ten minutes ahead. Nothing waits in real time: catchUp does what has
  // become due by then.
  state.now = () => now + 600_000
  catchUp(state)
  expect([byHand.is_send, byItself.is_send]).toEqual([0, 1])
})
