/*
 * Drives the order screens in a browser against a demo mall whose state the tests can read and
 * change. A test opens a screen as some member, acts by taps and Back, and compares what the page
 * shows with the requests the mall has recorded. A forced answer has to be in place before the tap
 * that asks for it. Counts read straight from the record do not wait, so they stand after a
 * visible effect or inside a poll. Several tests open one screen first and move on from it, which
 * gives Back somewhere to lead.
 */
import type { Page } from '@playwright/test'
import { decideCancellation, sendOrder } from '../demo/mall/state/orderLife'
import { ApiTable, dialog, drawn, expect, go, hold, rewrite, row, tab, tap, test } from './app'

/** Has orders in every state. */
const as = 6
/**
 * The endpoints in this group serve as keys, both for forcing an answer and for reading what was
 * sent.
 */
const { order } = ApiTable

/** Goes on from the shown screen to another one, as a link would. */
async function goTo(page: Page, path: string) {
  // The first screen must have drawn its heading before the address changes. Otherwise the test
  // could leave before the app has started on that screen.
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible()
  // A new hash adds a history entry, so a later Back returns to the screen left here. The path is
  // handed over as an argument because the function runs in the browser, where it cannot see the
  // test's variables.
  await page.evaluate((to) => void (location.hash = `#${to}`), path)
}

// Two changes of tab lie between the arrival on the list and Back, and yet a single Back reaches
// the rebate screen. This fails if a tab adds a history entry instead of replacing the current
// one.
test('all orders, or those of a state; tabs are no steps for Back', async ({ open, page, mall }) => {
  await open('/order/rebate', { as })
  await goTo(page, '/order/list')
  await expect(row(page, '正山小种')).toContainText('待收货')
  // Without a status in the address no tab is selected, and the request carries '-1' for it, as
  // the recorded calls show below.
  await expect(page.getByRole('tab', { selected: true })).toHaveCount(0)
  await tab(page, '待付款').click()
  await expect(row(page, '水蜜桃')).toContainText('合计：￥')
  await expect(row(page, '正山小种')).toHaveCount(0)
  await tab(page, '售后').click()
  await expect(row(page, '跑鞋')).toContainText('等卖家待处理')
  await expect(row(page, '跑鞋')).toContainText('退款金额：￥329.00')
  // The exact array also proves that each view was asked for once and in the order of the taps: no
  // status, then 0, then 4.
  expect(mall.sent(order.list).map(({ status }) => status)).toEqual(['-1', '0', '4'])
  await page.goBack()
  await expect(page).toHaveURL(/rebate/)
})

// Covers two risks of quick tapping: a late answer for a tab already left, and a failed page that
// would be asked for again without a tap.
test('quick changes of tab never mix rows, and a refused page waits for a tap', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=3', { as })
  await expect(row(page, '每日坚果')).toBeVisible()
  let answer = () => {}
  // The forced promise keeps the next list answer back until it settles. Its executor runs at
  // once, so `answer` is already the resolver when the tab is tapped.
  mall.force(order.list, new Promise<void>((settled) => (answer = settled)))
  await tab(page, '待付款').click()
  await tab(page, '待收货').click()
  await expect(row(page, '双肩包')).toBeVisible()
  // The answer for 待付款 arrives only now, when the rows of 待收货 are on the screen. Had it been taken
  // in, 水蜜桃 would show up, which is checked further down.
  answer()
  // Forced after the held answer is released and before the next tap, so the refusal meets the
  // request for 待发货.
  mall.force(order.list, { code: 1, msg: '系统繁忙' })
  await tab(page, '待发货').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(row(page, '水蜜桃')).toHaveCount(0)
  // Counted while the refusal is shown. Exactly one more request after the tap means that the
  // button asks once and that nothing was repeated in between.
  const sent = mall.sent(order.list).length
  await page.getByRole('button', { name: '轻触重试' }).click()
  await expect(row(page, '连衣裙')).toContainText('取消申请中')
  expect(mall.sent(order.list)).toHaveLength(sent + 1)
})

// The refund button is tried first in ways that must send nothing: a double click answered by 否,
// and a question left by Back. Only then is 是 given, and the record must hold one single request.
test('a paid order is cancelled once, only by 是, and its money comes back', async ({ open, page, mall }) => {
  const { state } = mall
  const wanted = state.orders.find(({ id }) => id === 104)!
  // This changes the mall's own order object, before the app loads it. Paying from the balance
  // leaves the same value 3, as a later test shows, and here the money is expected back on the
  // balance.
  wanted.payment = 3
  await open('/order/rebate', { as })
  await goTo(page, '/order/list?status=1')
  const mine = row(page, '可颂')
  const refund = mine.getByRole('button', { name: '退款' })

  // A double click must not stack two questions: after one 否 no dialog may be left.
  await refund.dblclick()
  await expect(dialog(page)).toContainText('是否取消该订单？')
  await tap(page, '否')
  await expect(dialog(page)).toHaveCount(0)
  await refund.click()
  await expect(dialog(page)).toBeVisible()
  // Back closes the question and keeps the list. Going forward again afterwards must not send the
  // cancellation either, so the record is read after both moves.
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  await page.goForward()
  expect(mall.sent(order.revoke)).toEqual([])

  await refund.click()
  // Names match by substring unless `exact` is set, so a plain 是 could also find longer labels.
  // The double click checks that a second tap sends no second request.
  await page.getByRole('button', { name: '是', exact: true }).dblclick()
  await expect(dialog(page)).toContainText('取消申请已提交')
  await tap(page, '确认')
  await expect(mine).toContainText('取消申请中')
  await expect(refund).toHaveCount(0)
  expect(mall.sent(order.revoke)).toEqual([{ order_id: '104' }])

  // The balance is read just before the decision, so the difference is the refund alone.
  // `pay_price` counts hundredths of the unit of `money`: a price of 1200 would add 12.
  // `toBeCloseTo` allows for rounding in the floating-point sum.
  const before = Number(state.members[5]!.money)
  // This decides directly in the mall's state, so the open page learns of it only when it loads
  // the list again.
  decideCancellation(state, wanted, true)
  expect(Number(state.members[5]!.money)).toBeCloseTo(before + wanted.pay_price / 100)
  await goTo(page, '/order/list')
  await expect(row(page, '可颂')).toContainText('已取消')
})

// Three ways for a cancellation to go wrong: it is lost on the way, it is refused, or it is
// carried out without an answer. In the last two the list must end up with the mall's state, not
// with what the app supposed.
test('a refused cancellation is told, a lost one changes nothing; the list soon shows the truth', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=1', { as })
  const mine = row(page, '可颂')
  // With 'lost' the order stays as it was, so the button is still there afterwards. With
  // 'unanswered', used further down, the change does take effect and just the answer is missing.
  mall.force(order.revoke, 'lost')
  await mine.getByRole('button', { name: '退款' }).click()
  await tap(page, '是')
  // The mall may have heard it: the list asks for the truth.
  await expect.poll(() => mall.sent(order.list).length).toBe(2)
  // The status element marks a step under way. Once it is gone, the button below belongs to the
  // settled list.
  await expect(page.getByRole('status')).toHaveCount(0)
  await expect(mine.getByRole('button', { name: '退款' })).toBeVisible()

  // Meanwhile the merchant was faster.
  sendOrder(
    mall.state,
    mall.state.orders.find(({ id }) => id === 104)!,
  )
  // The page still offers the button, because the order was sent behind its back. The mall's
  // refusal is shown, and the list loaded afterwards no longer has the order under this status.
  await mine.getByRole('button', { name: '退款' }).click()
  await tap(page, '是')
  await expect(dialog(page)).toContainText('商家已发货')
  await tap(page, '确认')
  await expect(mine).toHaveCount(0)

  // The mall has heard of it, though nobody here knows.
  mall.force(order.revoke, 'unanswered')
  const other = row(page, '口红')
  await other.getByRole('button', { name: '取消' }).click()
  await tap(page, '是')
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Opening the order and coming back shows that the list does not return with its old rows after
  // a cancellation whose outcome was unknown.
  await other.getByRole('link').first().click()
  await expect(page.getByText('订单编号：')).toBeVisible()
  await page.goBack()
  await expect(other).toContainText('取消申请中')
})

// Follows one payment from the balance through the dialogs to the tab of the next state, and
// checks the mall's order as well as the page.
test('an open order is paid from the list, which then shows what comes next', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/rebate', { as })
  await goTo(page, '/order/list?status=0')
  await row(page, '水蜜桃').getByRole('button', { name: '付款' }).click()
  await page.getByRole('button', { name: '余额支付' }).click()
  await expect(page.getByText('当前账户余额：326.5')).toBeVisible()
  await tap(page, '确定')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  // An array makes `toHaveText` compare the whole set of buttons, so this also says that 付款 is
  // gone.
  await expect(row(page, '水蜜桃').getByRole('button')).toHaveText(['退款'])
  expect(mall.state.orders.find(({ id }) => id === 101)).toMatchObject({ is_pay: 1, payment: 3 })
  // One Back leaves the list, so neither the payment dialogs nor the change of tab have left an
  // entry in the history.
  await page.goBack()
  await expect(page).toHaveURL(/rebate/)
})

test('receipt is confirmed after a question; only an accepted one moves on', async ({ open, page, mall }) => {
  await open('/order/list?status=2', { as })
  const confirm = row(page, '双肩包').getByRole('button', { name: '确认收货' })
  // The refusal is used up by the first try; the second one gets the mall's normal answer and
  // moves on to the next tab.
  mall.force(order.confirm, { code: 1, msg: '系统繁忙，请稍后再试' })
  await confirm.click()
  await tap(page, '是')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(tab(page, '待收货')).toHaveAttribute('aria-selected', 'true')
  await confirm.click()
  await expect(page.getByText('是否确认已收到货？')).toBeVisible()
  await tap(page, '是')
  await expect(tab(page, '已完成')).toHaveAttribute('aria-selected', 'true')
  // The tab may hold more than one order with these goods, and a visibility check on several
  // matches would fail, hence `first()`.
  await expect(row(page, '双肩包').first().getByRole('link', { name: '评价' })).toBeVisible()

  // Confirmed without an answer: nobody is asked to do it again.
  await tab(page, '待收货').click()
  // The mall confirms the order, but the app hears nothing. The row must vanish from this tab all
  // the same, so that nobody confirms twice.
  mall.force(order.confirm, 'unanswered')
  await row(page, '正山小种').getByRole('button', { name: '确认收货' }).click()
  await tap(page, '是')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await expect(row(page, '正山小种')).toHaveCount(0)
})

test('the pick-up code is shown at once when it is ready, and fetched when not', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=1', { as })
  const code = page.getByRole('dialog', { name: '核销二维码' })
  await row(page, '奶油蛋糕').getByRole('button', { name: '核销码' }).click()
  await expect(code.getByRole('img')).toBeVisible()
  // The picture is already visible and nothing was requested, so the list itself brought what this
  // code needs.
  expect(mall.sent(order.get_qrcode)).toEqual([])
  await code.getByRole('img').click()
  await expect(code).toHaveCount(0)

  const other = row(page, '香薰蜡烛').getByRole('button', { name: '核销码' })
  // Only the first tap meets this refusal. The second tap on the same button asks again and gets
  // the code, so a refusal does not block later tries.
  mall.force(order.get_qrcode, { code: 1, msg: '门店正在备货' })
  await other.click()
  await expect(dialog(page)).toContainText('门店正在备货')
  await tap(page, '确认')
  await other.click()
  await expect(code.getByRole('img')).toBeVisible()
  // Back closes it on the app's first screen, too.
  await page.goBack()
  // The list was opened directly and has no screen of the app before it. The layer therefore needs
  // a history entry of its own, or Back would leave the app.
  await expect(code).toHaveCount(0)
  await expect(other).toBeVisible()
})

// The same way out and back is taken twice, first without a change and then with one, to tell a
// kept list from a reloaded one.
test('Back shows the list as it was left, and fresh when an order was changed meanwhile', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=1', { as })
  await row(page, '可颂').getByText('黑巧克力').click()
  await expect(page.getByText('实付款')).toBeVisible()
  await page.goBack()
  await expect(row(page, '可颂')).toBeVisible()
  // Still the single request from the opening: coming back from an unchanged order reuses the
  // rows.
  expect(mall.sent(order.list)).toHaveLength(1)

  await row(page, '可颂').getByText('黑巧克力').click()
  await tap(page, '取消订单')
  await tap(page, '是')
  await tap(page, '确认')
  await expect(page.getByText('退款申请中')).toBeVisible()
  await page.goBack()
  // The order was cancelled on its own screen, so the kept rows are out of date and the list has
  // to show the new state.
  await expect(row(page, '可颂')).toContainText('取消申请中')
})

test("the list of one order's after-sale requests leads back to the list", async ({ open, page }) => {
  await open('/order/list?status=3', { as })
  await row(page, '跑鞋').getByRole('link', { name: '售后' }).click()
  await expect(page.getByRole('article')).toHaveCount(1)
  await expect(page.getByRole('article')).toContainText('等卖家待处理')
  await page.goBack()
  await expect(row(page, '每日坚果')).toBeVisible()
})

test('a store keeper looks at the orders of the store; others are sent back', async ({ open, page }) => {
  await open('/order/store', { as: 5 })
  await expect(page.locator('p').filter({ hasText: '累计金额' })).toContainText('￥822.00')
  await expect(page.locator('p').filter({ hasText: '已返金额' })).toContainText('￥406.00')
  const tea = row(page, '正山小种').first()
  // The minutes are left open in the pattern, as are six digits of the order number below; the day
  // and the hour are fixed.
  await expect(tea).toContainText(/下单时间：2027-03-16 14:\d\d/)
  await tea.getByRole('link').click()
  await expect(page.locator('p').filter({ hasText: '订单编号：' })).toContainText(/20270316\d{6}110/)
})

test('a refused store list is left', async ({ open, page }) => {
  await open('/order/list?status=0', { as })
  await expect(row(page, '水蜜桃')).toBeVisible()
  // The list was opened first so that there is a screen to return to once the refusal has been
  // read.
  await goTo(page, '/order/store')
  await expect(dialog(page)).toContainText('您还没有开通店铺')
  await tap(page, '我知道了')
  await expect(row(page, '水蜜桃')).toBeVisible()
})

test('orders that earn coupons, under what they have brought', async ({ open, page, mall }) => {
  await open('/order/rebate?status=0', { as })
  await expect(page.getByText('5‰')).toBeVisible()
  await expect(row(page, '每日坚果')).toContainText('可得优惠券：')
  await tab(page, '已释放完').click()
  await expect(row(page, '每日坚果')).toHaveCount(0)
  await expect(page.getByRole('article').first()).toBeVisible()
  // Checks that '1' is among the requests, since the opening with status 0 has been recorded too.
  expect(mall.sent(order.rebate_list).map(({ status }) => status)).toContain('1')
})

// The cancellation is held back while the user leaves its screen and changes a tab elsewhere. Its
// late answer may refresh the orders, but must not open a dialog or move the user.
test('a step that takes its time covers its own screen only, and is given up with it', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=0', { as: 6 })
  await go(page, '/order/list?status=1')
  // `hold` hands back the function that releases the answer, so the test decides when the request
  // ends.
  const answer = hold(mall, order.revoke)
  await page.getByRole('article').filter({ hasText: '可颂' }).getByRole('button', { name: '退款' }).click()
  await tap(page, '是')
  await expect(page.getByRole('status')).toBeVisible()
  await tap(page, '返回')
  await expect(page).toHaveURL(/status=0/)
  await expect(page.getByRole('status')).toHaveCount(0)
  await page.getByRole('tab', { name: '待收货' }).click()
  await expect(page).toHaveURL(/status=2/)
  // Two screens and one tab account for three list requests, and going Back reuses its rows. A
  // fourth request is thus the refresh caused by this answer.
  answer()
  // Something has changed, so the orders are asked for again. Nothing else is to be seen of it.
  await expect.poll(() => mall.sent(order.list).length).toBeGreaterThan(3)
  // Checks for absence pass at once on a page that has not reacted yet, so the page gets time to
  // draw first.
  await drawn(page)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/status=2/)
})

test('a question goes with the screen that it is about', async ({ open, page, mall }) => {
  await open('/order/list?status=2', { as: 6 })
  await tap(page.getByRole('article').filter({ hasText: '双肩包' }), '确认收货')
  await expect(page.getByText('是否确认已收到货？')).toBeVisible()
  // A link that was tapped before has taken its time.
  await go(page, '/order/detail?id=108')
  await expect(page.getByRole('heading', { name: '订单详情' })).toBeVisible()
  // `toBeHidden` also passes when the element has left the document, so it does not matter how the
  // screen takes its question away.
  await expect(page.getByText('是否确认已收到货？')).toBeHidden()
  await page.goBack()
  await expect(page.getByRole('article').filter({ hasText: '双肩包' })).toBeVisible()
  expect(mall.sent(order.confirm)).toHaveLength(0)
})

test.describe('an open order', () => {
  // The steps shared by the tests below; `way` is the label of the button for the kind of payment.
  const pay = async (page: Page, way: string) => {
    await tap(page.getByRole('article').filter({ hasText: '水蜜桃' }), '付款')
    await tap(page, way)
  }

  test('is paid from the balance once it was agreed to, and whoever has left is told', async ({
    open,
    page,
    mall,
  }) => {
    // The shops come first, so that Back leaves the order list while the payment is still under
    // way.
    await open('/stores/shops', { as: 6 })
    await go(page, '/order/list?status=0')
    const answer = hold(mall, order.pay_data)
    await pay(page, '余额支付')
    await tap(page, '确定')
    // The request must have reached the mall before the screen is left. Otherwise Back could come
    // before anything was sent, and there would be no late answer to tell of.
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    answer()
    await expect(page.getByRole('dialog')).toContainText('刚才的订单已经支付成功')
  })

  test('is paid by the phone where it stands', async ({ open, page, mall }) => {
    await open('/stores/shops', { as: 6, on: { phone: 'app' } })
    await go(page, '/order/list?status=0')
    const answer = hold(mall, order.pay_data)
    await pay(page, '微信支付')
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // The wait starts before the answer is released, as a response that has already passed would
    // never be seen.
    const answered = page.waitForResponse(/pay-data/)
    answer()
    await answered
    await drawn(page)
    await page.goForward()
    await pay(page, '微信支付')
    // Exactly one dialog: the try given up on leaving must not open a second one beside it.
    await expect(page.getByRole('dialog', { name: '微信支付' })).toHaveCount(1)
    // Each try asks twice; the first one was given up after half of it.
    expect(mall.sent(order.pay_data)).toHaveLength(2)
    // The first try sent `pay_data` and stopped there; the second sent `pay_data` and `wxapp_pay`.
    // That makes two and one.
    expect(mall.sent(order.wxapp_pay)).toHaveLength(1)
  })

  for (const ways of [undefined, null])
    test(`is paid by WeChat Pay where its list names ${ways} for the ways`, async ({ open, page }) => {
      // Set before the opening, so that the very first list already has the changed fields.
      await rewrite(page, order.list, (data) => {
        data.pay_type_list = ways
        // Some malls have a place for the request in every order.
        for (const each of data.list) Object.assign(each, { order_refund_id: 0 })
      })
      await open('/order/list?status=0', { as: 6, on: { phone: 'app', pay: 'paid' } })
      // No way of paying is tapped afterwards: without a list of ways the app goes straight on to
      // the payment.
      await tap(row(page, '水蜜桃'), '付款')
      await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
      await expect(row(page, '水蜜桃')).toBeVisible()
    })

  // The two refusals differ in their code. Code 2 ends the payment with its message, code 1 sends
  // the user on to the payment on the phone.
  test('goes on to the phone after a refusal with code 1 alone', async ({ open, page, mall }) => {
    await open('/order/list?status=0', { as: 6, on: { phone: 'app' } })
    mall.force(order.pay_data, { code: 2, msg: '订单正在核价' })
    await pay(page, '微信支付')
    await expect(page.getByText('订单正在核价')).toBeVisible()
    expect(mall.sent(order.wxapp_pay)).toHaveLength(0)
    mall.force(order.pay_data, { code: 1, msg: '请在手机上支付' })
    await pay(page, '微信支付')
    await expect(page.getByRole('dialog', { name: '微信支付' })).toBeVisible()
  })

  test('asks for the login where that has expired', async ({ open, page, mall }) => {
    await open('/order/list?status=0', { as: 6, on: { phone: 'app' } })
    await expect(page.getByRole('article').first()).toBeVisible()
    // The app keeps the old token, which no longer matches. This has to follow the loading of the
    // list, or that request would already be refused.
    mall.state.members.find(({ id }) => id === 6)!.access_token = 'another'
    await pay(page, '微信支付')
    await expect(page.getByText('登录已过期，请重新登录')).toBeVisible()
    await expect(page.getByLabel('请输入密码')).toBeVisible()
  })
})
